export interface DeviceInfo {
  /** What the owner calls the phone; not every phone tells. */
  name?: string;
  model: string;
  platform: string;
  operatingSystem: string;
}

/** The platform's own id of this device; in a browser one that is made once and kept. */
export async function deviceId(): Promise<string> {
  const { Device } = await import('@capacitor/device');
  return (await Device.getId()).identifier;
}

export async function deviceInfo(): Promise<DeviceInfo> {
  const { Device } = await import('@capacitor/device');
  return Device.getInfo();
}
