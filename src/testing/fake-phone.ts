type Method = (options: never) => unknown;
type Plugins = Record<string, Record<string, Method>>;

/**
 * Lets the app believe that it runs on a phone whose native plugins answer as given. The plugins' own code runs,
 * against the same bridge as on a phone. What a plugin can do is settled by the first call in a test file.
 */
export function fakePhone(platform: 'ios' | 'android', plugins: Plugins) {
  const listeners = new Map<string, { event: string; tell: (data: unknown) => void }>();
  const promise = (name: string) => ({ name, rtype: 'promise' });
  const events = [{ name: 'addListener', rtype: 'callback' }, promise('removeListener')];
  const shell = ((window as { Capacitor?: object }).Capacitor ??= {});
  Object.assign(window, {
    androidBridge: platform === 'android' ? {} : undefined,
    webkit: platform === 'ios' ? { messageHandlers: { bridge: {} } } : undefined,
  });
  Object.assign(shell, {
    isNativePlatform: () => true,
    getPlatform: () => platform,
    PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
      name,
      methods: [...events, ...Object.keys(methods).map(promise)],
    })),
    nativePromise: async (plugin: string, method: string, options: never) => {
      if (method !== 'removeListener') return plugins[plugin][method](options);
      return listeners.delete((options as { callbackId: string }).callbackId);
    },
    nativeCallback: async (_: string, __: string, options: { eventName: string }, tell: () => void) => {
      const id = crypto.randomUUID();
      listeners.set(id, { event: options.eventName, tell });
      return id;
    },
  });
  return {
    tell: (event: string, data?: unknown) =>
      listeners.forEach((listener) => listener.event === event && listener.tell(data)),
    listening: () => [...listeners.values()].map(({ event }) => event),
  };
}

/** Back in a browser. */
export function dropPhone(): void {
  Object.assign(window, { androidBridge: undefined, webkit: undefined });
  Object.assign((window as { Capacitor?: object }).Capacitor ?? {}, {
    isNativePlatform: () => false,
    getPlatform: () => 'web',
  });
}
