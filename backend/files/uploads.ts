import { randomUUID } from 'node:crypto';
import { Refusal } from '../http/answer.ts';

interface Upload {
  type: string;
  bytes: Buffer;
}

/** The pictures that users sent, with the address of each. */
export class Uploads {
  private readonly host: string;
  private readonly stored = new Map<string, Upload>();

  constructor(host: string) {
    this.host = host;
  }

  /** Takes a data URL and returns the public address of the picture. */
  store(dataUrl: unknown): string {
    const [, type, data] = /^data:(image\/(?:png|jpeg|webp|gif));base64,(.+)$/s.exec(String(dataUrl)) ?? [];
    if (!data) throw new Refusal(400, { message: 'This is no picture.' });
    const id = randomUUID();
    this.stored.set(id, { type, bytes: Buffer.from(data, 'base64') });
    return `${this.host}/uploads/${id}`;
  }

  get(id: string): Upload | undefined {
    return this.stored.get(id);
  }
}
