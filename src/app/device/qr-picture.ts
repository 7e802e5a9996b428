const side = 512;

/**
 * The picture of a QR code, as a data URL, with room for a scratch or a reflection on the screen. The margin counts in
 * squares of the code.
 */
export async function qrPicture(text: string, margin = 3): Promise<string> {
  const { default: encodeQr } = await import('qr');
  const code = encodeQr(text, 'raw', { ecc: 'high', border: margin });
  const canvas = document.createElement('canvas');
  const module = Math.ceil(side / code.length);
  canvas.width = canvas.height = module * code.length;
  const brush = canvas.getContext('2d')!;
  brush.fillStyle = '#fff';
  brush.fillRect(0, 0, canvas.width, canvas.height);
  brush.fillStyle = '#000';
  code.forEach((row, y) =>
    row.forEach((isDark, x) => isDark && brush.fillRect(x * module, y * module, module, module)),
  );
  return canvas.toDataURL('image/jpeg', 0.3);
}
