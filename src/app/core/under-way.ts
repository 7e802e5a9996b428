import { inject } from '@angular/core';
import {
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  NavigationSkipped,
  NavigationStart,
  Router,
} from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { listenAgain } from './overlays/silence';

/** What takes a tap. */
export const controls = 'a, button, ion-item, label, [role=button]';
/** What begins so soon after a tap, or after what came of it, is its work. */
const soonMs = 500;
/** After that long a guest wonders whether the tap was heard. */
const patienceMs = 600;

/** The last ones: a button of a dialog goes with it, and the one that has opened it still stands. */
let tapped: HTMLElement[] = [];
let lastAt = -Infinity;
let running = 0;
/** Whether there was a network when the guest last touched the screen. */
let hadNetwork = true;

/** For so many ms the guest has begun nothing, and nothing that they have begun has been under way. */
export const restMs = () => (running ? 0 : performance.now() - lastAt);

/** Lets `showUnderWay` know what was tapped, and shows it for pages whose code is still on its way. */
export function followTaps(): void {
  const note = ({ target }: Event) => {
    hadNetwork = navigator.onLine;
    const control = (target as Element).closest?.<HTMLElement>(controls);
    if (!control) return;
    listenAgain();
    tapped = [...tapped.filter((other) => other !== control), control].slice(-3);
    lastAt = performance.now();
  };
  for (const press of ['pointerdown', 'click']) addEventListener(press, note, { capture: true });

  const { events } = inject(Router);
  const ends = [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped];
  const end$ = events.pipe(filter((event) => ends.some((end) => event instanceof end)));
  events
    .pipe(filter((event) => event instanceof NavigationStart))
    .subscribe(() => void showUnderWay(firstValueFrom(end$)));
}

/** Whether what opens or closes now is the work of a tap. Else it comes by itself. */
export const isOfTap = () => performance.now() - lastAt <= soonMs;

/** Nothing of what the last tap was for has left the phone. */
export const foundNoNetwork = () => !hadNetwork && !navigator.onLine;

/** What the guest has tapped glows up and down while its work takes longer than a moment. */
export async function showUnderWay<T>(work: Promise<T>): Promise<T> {
  if (!isOfTap()) return work;
  let glow: Animation | undefined;
  const wait = setTimeout(() => (glow = letGlow()), patienceMs);
  try {
    return await countUnderWay(work);
  } finally {
    clearTimeout(wait);
    glow?.cancel();
  }
}

/** For work of the guest's that is to be seen anyway, and however late it begins. */
export async function countUnderWay<T>(work: Promise<T>): Promise<T> {
  running++;
  try {
    return await work;
  } finally {
    running--;
    lastAt = performance.now();
  }
}

/** Unless the screen says so already. */
function letGlow(): Animation | undefined {
  const control = tapped.findLast((one) => one.checkVisibility());
  if (!control || control.closest('[aria-busy=true]') || document.querySelector('ion-loading'))
    return undefined;
  const timing = {
    duration: 600,
    iterations: Infinity,
    direction: 'alternate',
    easing: 'ease-in-out',
  } as const;
  return control.animate({ opacity: [1, 0.35] }, timing);
}
