/*
 * Gets the text of a QR code from the live camera: through the barcode plugin on a phone, by
 * decoding video frames in a browser. Either reader works over one camera view and races against
 * its closing. The view's `closed` signal ends listeners and loops, and the view is closed however
 * the race ends.
 */
import type { BarcodesScannedEvent, ScanErrorEvent } from '@capacitor-mlkit/barcode-scanning';
import { filter, fromEvent, takeUntil } from 'rxjs';
import { CameraView, CameraViewOptions, openCameraView, showCamera } from './camera-view';
import { draw } from './picture';
import { isNative } from './platform';
import { pluginEvents } from './plugin-events';
import { readQr } from './qr-reader';
import { scanFrame } from './scan-frame';

/** Asks for the camera where the guest has not decided yet. `other` is neither yes nor no. */
export async function scanPermission(): Promise<'granted' | 'denied' | 'other'> {
  const state = await (isNative() ? permissionOfPhone() : permissionOfBrowser());
  return state === 'granted' || state === 'denied' ? state : 'other';
}

async function permissionOfPhone(): Promise<string> {
  const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning');
  return (await BarcodeScanner.requestPermissions()).camera;
}

async function permissionOfBrowser(): Promise<string> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    // The stream was opened just to raise the question; stopping its tracks lets go of the camera.
    stream.getTracks().forEach((track) => track.stop());
    return 'granted';
  } catch (error) {
    // A device without a camera, for one, fails with another name: that is no refusal.
    if ((error as DOMException).name !== 'NotAllowedError') return 'other';
    // The guest may only have closed the question. A browser that can't tell has been refused.
    const camera = { name: 'camera' as PermissionName };
    const asked = await navigator.permissions.query(camera).catch(() => undefined);
    return asked?.state === 'prompt' ? 'other' : 'denied';
  }
}

/**
 * Shows the camera and reads one QR code. Undefined when the view was closed; rejects when the camera fails.
 * `hint` stands under the frame.
 */
export async function scanQr(options: CameraViewOptions & { hint: string }): Promise<string | undefined> {
  const view = openCameraView(options);
  view.element.append(scanFrame(options.hint));
  const closed = new Promise<undefined>((resolve) => {
    // A signal that has already aborted fires no more event, so the listener alone would wait
    // forever.
    if (view.closed.aborted) resolve(undefined);
    view.closed.addEventListener('abort', () => resolve(undefined));
  });
  try {
    return await Promise.race([closed, isNative() ? readOnPhone(view) : readInBrowser(view)]);
  } finally {
    // Runs after a code, a closing and a failure alike.
    view.close();
  }
}

/** With the call to the stage over the page, nobody aims. */
const rests = ({ element }: CameraView) => !!element.closest('[inert]');

async function readOnPhone(view: CameraView): Promise<string | undefined> {
  const { closed } = view;
  const { BarcodeFormat, BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning');
  // The view may have closed during the import. `gone` would then never fire, and the scan would
  // start with nothing to end it.
  if (closed.aborted) return undefined;
  const gone = fromEvent(closed, 'abort');
  // The listeners are asked for before the scan starts, so that an early code or error finds them.
  const read = new Promise<string | undefined>((resolve, reject) => {
    // Lets `read` end without a code, so that the `finally` below stops the scan.
    gone.subscribe(() => resolve(undefined));
    pluginEvents<BarcodesScannedEvent>((next) => BarcodeScanner.addListener('barcodesScanned', next))
      .pipe(
        filter(() => !rests(view)),
        takeUntil(gone),
      )
      .subscribe(({ barcodes: [code] }) => resolve(code.rawValue ?? code.displayValue));
    pluginEvents<ScanErrorEvent>((next) => BarcodeScanner.addListener('scanError', next))
      .pipe(takeUntil(gone))
      .subscribe(({ message }) => reject(new Error(message)));
  });
  const page = document.documentElement.classList;
  page.add('camera-behind');
  // Tied to the signal, not to the end of the scan.
  gone.subscribe(() => page.remove('camera-behind'));
  try {
    await BarcodeScanner.startScan({ formats: [BarcodeFormat.QrCode] });
    return await read;
  } finally {
    // Also reached when `startScan` itself rejects.
    await BarcodeScanner.stopScan();
  }
}

async function readInBrowser(view: CameraView): Promise<string | undefined> {
  const video = await showCamera(view);
  while (!view.closed.aborted) {
    // A resting view skips the decoding but keeps the loop alive. A frame of 1920 by 1080 is read
    // at 1280 by 720.
    const text = rests(view) ? undefined : await readQr(draw(video, 1280));
    if (text !== undefined) return text;
    // The pause starts after the decoding, so two reads never overlap, however slow the device.
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  return undefined;
}
