// The browser side of a card vendor: plain fields, and a verdict from the file host.
(() => {
  // Read while the script runs, since document.currentScript is null by the time a payment is
  // confirmed; the address is relative to the script's own.
  const confirm = new URL('stripe/confirm', document.currentScript.src);
  const kinds = {
    cardNumber: { placeholder: '1234 1234 1234 1234', complete: /^\d{16}$/, autocomplete: 'cc-number' },
    cardExpiry: { placeholder: 'MM / YY', complete: /^\d{4}$/, autocomplete: 'cc-exp' },
    cardCvc: { placeholder: 'CVC', complete: /^\d{3,4}$/, autocomplete: 'cc-csc' },
  };

  function field(kind, { style = {} } = {}) {
    // The pattern is held back, so that only real input attributes are assigned.
    const { complete, ...attributes } = kinds[kind];
    const input = Object.assign(document.createElement('input'), attributes, { inputMode: 'numeric' });
    input.setAttribute('aria-label', attributes.placeholder);
    const { color, fontSize } = style.base ?? {};
    Object.assign(input.style, { width: '100%', border: 0, outline: 0, background: 'none', color, fontSize });
    return {
      digits: () => input.value.replace(/\D/g, ''),
      mount: (host) => host.append(input),
      on(_event, tell) {
        // The arrow function keeps this as the field, so on must be called as its method. Typing
        // 12 / 30 counts as 1230 and is complete.
        input.addEventListener('input', () => tell({ complete: complete.test(this.digits()) }));
      },
      destroy: () => input.remove(),
    };
  }

  window.Stripe = () => ({
    elements: () => ({ create: field }),
    async confirmCardPayment(secret, { payment_method: by }) {
      // A string goes out as it is; a field gives its digits alone.
      const card = typeof by === 'string' ? by : by.card.digits();
      const reply = await fetch(confirm, { method: 'POST', body: JSON.stringify({ secret, card }) });
      return reply.json();
    },
  });
})();
