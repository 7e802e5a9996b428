// Each test starts on a fresh phone.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

// Nothing has a size in the tests' document.
globalThis.ResizeObserver ??= class {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
};
