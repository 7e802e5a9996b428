import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { Reply } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';

const script = readFileSync(new URL('../../files/captcha-widget.js', import.meta.url));

/** The captcha provider. Its verdict names the callback that the widget calls; a test can put in another. */
export default function ({ files }: Services) {
  files.get('/captcha/api.js', () => new Reply(200, script, { 'Content-Type': 'text/javascript' }));
  files.get('/captcha/challenge', () => ({ event: 'callback', detail: randomUUID(), lasts: 120 }));
}
