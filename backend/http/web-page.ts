/*
 * Wraps the given HTML in a small UTF-8 document with a base style, to which `style` is appended,
 * and answers 200.
 */
import { Reply } from './answer.ts';

/** A page for a browser. */
export function webPage(title: string, content: string, style = ''): Reply {
  const html = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
    <title>${title}</title><style>body { margin: 24px; font: 18px system-ui } ${style}</style>${content}`;
  return new Reply(200, html, { 'Content-Type': 'text/html; charset=utf-8' });
}
