// The browser side of a card vendor that gives a token for a card or an account.
(() => {
  const complete = { number: /^\d{16}$/, expirationDate: /^\d{4}$/, ccv: /^\d{3}$/ };
  // Does nothing until onUpdate puts a listener here, so typing before that raises no error.
  let tell = () => {};
  let inputs = {};
  // A field that was not set up counts as empty and so fails its pattern.
  const digits = (name) => inputs[name]?.value.replace(/\D/g, '') ?? '';

  window.TPDirect = {
    setupSDK() {},
    card: {
      setup({ fields, styles }) {
        // A second setup starts afresh, so digits no longer reads the inputs of the first.
        inputs = {};
        for (const [name, { element, placeholder }] of Object.entries(fields)) {
          const input = Object.assign(document.createElement('input'), { placeholder, inputMode: 'numeric' });
          input.setAttribute('aria-label', placeholder);
          const { color } = styles.input;
          Object.assign(input.style, { width: '100%', border: 0, outline: 0, background: 'none', color });
          input.style.fontSize = '16px';
          // A change in one field tests all three, whose names in setup must match the keys of
          // complete.
          input.addEventListener('input', () =>
            tell({
              canGetPrime: Object.entries(complete).every(([field, sound]) => sound.test(digits(field))),
            }),
          );
          element.replaceChildren(input);
          inputs[name] = input;
        }
      },
      onUpdate: (listener) => (tell = listener),
      // The token carries the last four digits: a number ending in 4242 gives prime_4242.
      getPrime: (done) => done({ status: 0, card: { prime: `prime_${digits('number').slice(-4)}` } }),
    },
    linePay: { getPrime: (done) => done({ status: 0, prime: 'prime_line' }) },
  };
})();
