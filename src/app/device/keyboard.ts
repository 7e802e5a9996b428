import { EMPTY, Observable, defer, map, merge } from 'rxjs';
import { isNative, onPhone } from './platform';
import { pluginEvents } from './plugin-events';

/** Keeps iOS from pushing the whole page up when the keyboard opens. */
export const keepPageUnderKeyboard = () =>
  onPhone(async () => {
    const { Keyboard } = await import('@capacitor/keyboard');
    await Keyboard.setScroll({ isDisabled: true });
  });

const shown = (event: 'keyboardWillShow' | 'keyboardDidShow') =>
  pluginEvents<{ keyboardHeight: number }>(async (next) => {
    const { Keyboard } = await import('@capacitor/keyboard');
    return Keyboard.addListener(event as 'keyboardWillShow', next);
  }).pipe(map(({ keyboardHeight }) => keyboardHeight));

const hidden$ = pluginEvents<void>(async (next) => {
  const { Keyboard } = await import('@capacitor/keyboard');
  return Keyboard.addListener('keyboardWillHide', next);
}).pipe(map(() => 0));

/** The height that the keyboard takes: told when it starts to open, when it is open, and 0 when it goes. */
export const keyboardHeight$: Observable<number> = defer(() =>
  isNative() ? merge(shown('keyboardWillShow'), shown('keyboardDidShow'), hidden$) : EMPTY,
);
