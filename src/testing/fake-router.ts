import { NEVER } from 'rxjs';

/** A router that stands where the test says, and goes nowhere. */
export const fakeRouter = (url = '') => ({ url, events: NEVER, currentNavigation: () => null });
