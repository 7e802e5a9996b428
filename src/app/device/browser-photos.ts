/*
 * Gets pictures in a browser, from the file chooser or the live camera, and gives each as a URL
 * string. Both ways put their own elements into the page and take them out in a `finally`, whether
 * the guest chooses, cancels or something fails. The chooser's object URLs hold their files until
 * the caller revokes them; the camera gives a data URL, which needs no release.
 */
import { openCameraView, showCamera } from './camera-view';
import { draw } from './picture';

const cancelled = () => new Error('No photo was chosen.');

/** Opens the browser's file chooser for pictures. */
export function chooseFiles(multiple: boolean): Promise<string[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*', multiple });
  input.hidden = true;
  document.body.append(input);
  return new Promise<string[]>((resolve, reject) => {
    input.addEventListener('change', () =>
      resolve([...(input.files ?? [])].map((file) => URL.createObjectURL(file))),
    );
    input.addEventListener('cancel', () => reject(cancelled()));
    input.click();
  }).finally(() => input.remove());
}

const style = `
.camera-view .shutter {
  position: absolute; left: calc(50% - 38px); bottom: calc(env(safe-area-inset-bottom) + 32px);
  width: 76px; height: 76px; border-radius: 50%; border: 5px solid var(--text);
  background: var(--spotlight) content-box; padding: 4px;
}`;

/** Shows the camera with a shutter button. */
export async function takeWithCamera(labels: { camera: string; cancel: string }): Promise<string> {
  const view = openCameraView({ close: labels.cancel });
  try {
    const video = await showCamera(view);
    const shutter = Object.assign(document.createElement('button'), { type: 'button', className: 'shutter' });
    shutter.setAttribute('aria-label', labels.camera);
    view.element.append(Object.assign(document.createElement('style'), { textContent: style }), shutter);
    return await new Promise((resolve, reject) => {
      shutter.addEventListener('click', () => resolve(draw(video, Infinity).toDataURL()));
      // After a shot, the `finally` aborts this signal as well, but the promise is resolved by
      // then and the late rejection does nothing.
      view.closed.addEventListener('abort', () => reject(cancelled()));
    });
  } finally {
    view.close();
  }
}
