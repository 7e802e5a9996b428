import { readFileSync } from 'node:fs';
import { Reply } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';

const policy = readFileSync(new URL('../../files/china-policy.html', import.meta.url), 'utf8');

/** The China edition's own web pages, which lie on the file host here. */
export default function ({ files }: Services) {
  files.get('/.well-known/APP%E9%9A%90%E7%A7%81%E6%94%BF%E7%AD%96.html', () => {
    return new Reply(200, policy, { 'Content-Type': 'text/html; charset=utf-8' });
  });
}
