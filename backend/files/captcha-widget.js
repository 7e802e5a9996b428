// The browser side of the captcha provider: an invisible widget that leaves the verdict to the file host.
(() => {
  const challenge = new URL('challenge', document.currentScript.src);
  const widgets = new Map();

  async function ask() {
    try {
      const reply = await fetch(challenge);
      if (reply.ok) return await reply.json();
      return { event: 'error-callback', detail: 'challenge-error' };
    } catch {
      return { event: 'error-callback', detail: 'network-error' };
    }
  }

  window.hcaptcha = {
    render(_host, options) {
      const id = crypto.randomUUID();
      widgets.set(id, { options });
      return id;
    },
    async execute(id) {
      const widget = widgets.get(id);
      const run = (widget.run = {});
      const call = (event, detail) => widget.run === run && widget.options[event]?.(detail);
      const { event, detail, lasts } = await ask();
      call(event, detail);
      if (lasts) setTimeout(() => call('expired-callback'), lasts * 1000);
    },
    reset(id) {
      widgets.get(id).run = undefined;
    },
    remove(id) {
      this.reset(id);
      widgets.delete(id);
    },
  };
})();
