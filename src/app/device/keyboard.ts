import { EMPTY, Observable, defer, map, merge } from 'rxjs';
import { isNative, onPhone } from './platform';
import { pluginEvents } from './plugin-events';

interface Shown {
  keyboardHeight: number;
}

const load = () => import('@capacitor/keyboard');

/** Keeps iOS from pushing the whole page up when the keyboard opens. */
export const keepPageUnderKeyboard = () =>
  onPhone(async () => (await load()).Keyboard.setScroll({ isDisabled: true }));

const heights$ = merge(
  pluginEvents<Shown>(async (next) => (await load()).Keyboard.addListener('keyboardWillShow', next)),
  pluginEvents<Shown>(async (next) => (await load()).Keyboard.addListener('keyboardDidShow', next)),
  pluginEvents<Shown>(async (next) =>
    (await load()).Keyboard.addListener('keyboardWillHide', () => next({ keyboardHeight: 0 })),
  ),
).pipe(map(({ keyboardHeight }) => keyboardHeight));

/** The height that the keyboard takes: told when it starts to open, when it is open, and 0 when it goes. */
export const keyboardHeight$: Observable<number> = defer(() => (isNative() ? heights$ : EMPTY));
