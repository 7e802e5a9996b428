import { onBackButton } from './back-button';

const style = `
.camera-view {
  position: fixed; inset: 0; width: 100%; height: 100%; max-width: none; max-height: none;
  margin: 0; padding: 0; border: 0; overflow: hidden; background: var(--room); color: var(--text);
}
div.camera-view { position: absolute; }
.camera-view::backdrop { background: none; }
.camera-view video { position: absolute; inset: 0; width: 100%; height: 100%; object-fit: cover; }
.camera-view .close {
  position: absolute; z-index: 1; top: calc(env(safe-area-inset-top) + 12px); right: 12px;
  width: var(--touch); height: var(--touch); border-radius: 50%; background: rgb(11 9 18 / 60%);
}
.camera-view .close svg { display: block; margin: auto; }

/* On a phone the picture lies behind the whole page. */
.camera-behind, .camera-behind body { background: transparent !important; --ion-background-color: transparent; }
.camera-behind .camera-view { background: transparent; visibility: visible; }
.camera-behind body:has(> dialog.camera-view) { visibility: hidden; }
`;

export interface CameraViewOptions {
  /** What the close control is called. Leave it out only where the page has one of its own. */
  close?: string;
  /** Shows the view inside this element of the page instead of over the whole screen. */
  within?: HTMLElement;
  /** Closes the view when the page that opened it goes. */
  signal?: AbortSignal;
}

export interface CameraView {
  element: HTMLElement;
  /** Aborts when the view closes, whatever the reason. */
  closed: AbortSignal;
  close(): void;
}

/** Opens a view for the camera's picture. */
export function openCameraView({ close: label, within, signal }: CameraViewOptions): CameraView {
  const life = new AbortController();
  const closed = life.signal;
  const close = () => life.abort();
  const element = document.createElement(within ? 'div' : 'dialog');
  element.className = 'camera-view';
  element.append(Object.assign(document.createElement('style'), { textContent: style }));
  (within ?? document.body).append(element);

  if (label) element.append(closeControl(label, close));
  if (element instanceof HTMLDialogElement) {
    element.addEventListener('close', close);
    closed.addEventListener('abort', onBackButton('camera', close));
    element.showModal();
  }

  // The router can change the page underneath; the camera must not go on over the next one.
  const address = location.href;
  const watch = setInterval(() => location.href === address || close(), 250);
  closed.addEventListener('abort', () => {
    clearInterval(watch);
    element.remove();
  });
  signal?.addEventListener('abort', close, { signal: closed });
  if (signal?.aborted) close();
  return { element, closed, close };
}

function closeControl(label: string, close: () => void): HTMLElement {
  const control = Object.assign(document.createElement('button'), { type: 'button', className: 'close' });
  control.setAttribute('aria-label', label);
  control.innerHTML = `<svg width="20" height="20" fill="none" stroke="currentColor" stroke-width="2.5"
    stroke-linecap="round" aria-hidden="true"><path d="M3 3l14 14M17 3L3 17" /></svg>`;
  control.addEventListener('click', close);
  return control;
}

/** Puts the browser's live camera picture into the view and stops the camera with it. */
export async function showCamera({ element, closed }: CameraView): Promise<HTMLVideoElement> {
  const stream = await navigator.mediaDevices.getUserMedia({
    video: { facingMode: 'environment', width: { ideal: 1920 } },
  });
  const stop = () => stream.getTracks().forEach((track) => track.stop());
  if (closed.aborted) stop();
  closed.addEventListener('abort', stop);
  const video = document.createElement('video');
  Object.assign(video, { muted: true, playsInline: true, srcObject: stream });
  element.prepend(video);
  await video.play();
  return video;
}
