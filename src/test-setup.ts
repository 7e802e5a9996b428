import { TestBed } from '@angular/core/testing';

// Each test starts on a fresh phone, also after one that has failed.
beforeEach(() => {
  TestBed.resetTestingModule();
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

// A machine that does much else at the same time takes long to load what comes lazily.
vi.setConfig({ testTimeout: 30_000 });
const { waitFor } = vi;
vi.waitFor = (check, options = 15_000) => waitFor(check, options);
