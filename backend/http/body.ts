import type { IncomingMessage } from 'node:http';
import { Refusal } from './answer.ts';

/** Room for a photo as taken, written in Base64. */
const limit = 32 * 1024 * 1024;

/** The parsed JSON body, the texts of a form, or a file's bytes; undefined when the request has none. */
export async function readBody(incoming: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of incoming.iterator({ destroyOnReturn: false })) {
    size += chunk.length;
    if (size > limit) throw new Refusal(413, { message: 'The request is too large.' });
    chunks.push(chunk);
  }
  if (!size) return undefined;
  const type = incoming.headers['content-type'] ?? '';
  if (type === 'application/octet-stream') return Buffer.concat(chunks);
  if (type.startsWith('multipart/form-data')) {
    const form = await new Response(Buffer.concat(chunks), { headers: { 'Content-Type': type } }).formData();
    return Object.fromEntries(form);
  }
  try {
    return JSON.parse(Buffer.concat(chunks).toString());
  } catch {
    throw new Refusal(400, { message: 'The body is no JSON.' });
  }
}
