import { writeFileSync } from 'node:fs';
import encodeQr from 'qr';

const width = 640;
const height = 480;

/**
 * Makes the browser's camera see a QR code: writes a film of it to `file` (ending in .y4m) and gives the arguments
 * to launch Chromium with.
 */
export function qrCamera(file: string, text: string): string[] {
  const code = encodeQr(text, 'raw', { border: 4 });
  const module = Math.floor((height * 0.9) / code.length);
  const left = Math.floor((width - module * code.length) / 2);
  const top = Math.floor((height - module * code.length) / 2);
  const brightness = Buffer.alloc(width * height, 90);
  code.forEach((row, y) =>
    row.forEach((dark, x) => {
      for (let line = 0; line < module; line++) {
        const start = (top + y * module + line) * width + left + x * module;
        brightness.fill(dark ? 30 : 220, start, start + module);
      }
    }),
  );
  const colour = Buffer.alloc((width * height) / 2, 128);
  const head = `YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420jpeg\nFRAME\n`;
  writeFileSync(file, Buffer.concat([Buffer.from(head), brightness, colour]));
  return [
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream',
    `--use-file-for-fake-video-capture=${file}`,
  ];
}
