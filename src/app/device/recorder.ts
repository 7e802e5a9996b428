/**
 * Records the microphone in parts and joins them into one Blob. Stopping and cancelling both end
 * the recorder, release the microphone and wait for the `stop` event, which comes after the last
 * part.
 */
export interface Recording {
  stop(): Promise<Blob>;
  cancel(): Promise<void>;
}

/** Records the microphone. Rejects when the guest does not allow it. */
export async function startRecording(): Promise<Recording> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  // What iPhones record, and play.
  const mimeType = ['audio/mp4'].find((type) => MediaRecorder.isTypeSupported(type));
  // An undefined type leaves the choice to the browser; `recorder.mimeType` tells it afterwards.
  const recorder = new MediaRecorder(stream, { mimeType });
  const parts: Blob[] = [];
  recorder.addEventListener('dataavailable', ({ data }) => parts.push(data));
  const ended = new Promise<void>((resolve) => recorder.addEventListener('stop', () => resolve()));
  recorder.start();
  const end = () => {
    // A second call finds the recorder inactive and gets the same promise.
    if (recorder.state !== 'inactive') recorder.stop();
    stream.getTracks().forEach((track) => track.stop());
    return ended;
  };
  return { stop: () => end().then(() => new Blob(parts, { type: recorder.mimeType })), cancel: end };
}
