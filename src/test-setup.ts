// Each test starts on a fresh phone.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

// Nothing has a size in the tests' document, and nothing comes into view.
class Observer {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
}
Object.assign(globalThis, { ResizeObserver: Observer, IntersectionObserver: Observer });
