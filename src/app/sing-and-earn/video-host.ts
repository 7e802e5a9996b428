import { Injectable, inject } from '@angular/core';
import { videoHost } from '../../environments/environment';
import { ApiReply } from '../core/http/api-reply';
import { Backend } from '../core/http/backend';

/** The right to store one video, and the backend's day. */
interface Grant {
  token: string;
  day: string;
}

type Stored = { path_display: string };
type Shared = { url?: string; error?: { shared_link_already_exists?: { metadata?: { url?: string } } } };

/** Stores videos at the file host, under the day on which they came. */
@Injectable({ providedIn: 'root' })
export class VideoHost {
  private readonly backend = inject(Backend);

  /** Resolves with the address under which the video plays; rejects when it was not stored. */
  async storeWithLink(file: File): Promise<string> {
    const { token, day } = await this.grant();
    const { path_display: path } = await this.upload(
      file,
      `/UserKYC/${day}/${encodeURIComponent(file.name)}`,
      token,
    );
    const reply = await this.post(`${videoHost.api}/2/sharing/create_shared_link_with_settings`, token, {
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ path }),
    });
    const { url, error } = (await reply.json()) as Shared;
    // The same video may have been shared before.
    const link = url ?? error?.shared_link_already_exists?.metadata?.url;
    if (!link) throw new Error('The video has no address.');
    return `${link}&raw=1`;
  }

  async store(file: File): Promise<void> {
    const { token } = await this.grant();
    const today = new Date().toISOString().slice(0, 10);
    await this.upload(file, `/UserKYC/${today}/${file.name.replaceAll('/', '_')}`, token);
  }

  private async grant(): Promise<Grant> {
    const { data, time = '' } = await this.backend.ask<ApiReply<string> & { time?: string }>(
      '/videoaccesstoken',
    );
    if (!data) throw new Error('No video may be stored now.');
    return { token: data, day: time.slice(0, 10) };
  }

  private async upload(file: File, path: string, token: string): Promise<Stored> {
    const place = { path, mode: 'add', autorename: true, mute: false, strict_conflict: false };
    const reply = await this.post(`${videoHost.content}/2/files/upload`, token, {
      headers: { 'Content-Type': 'application/octet-stream', 'Dropbox-API-Arg': inHeader(place) },
      body: file,
    });
    if (!reply.ok) throw new Error(`The video was not stored: ${reply.status}.`);
    return reply.json() as Promise<Stored>;
  }

  /** The host is no backend of ours: it gets its own token, and nothing else. */
  private post(url: string, token: string, { headers, body }: RequestInit): Promise<Response> {
    const root = { '.tag': 'namespace_id', namespace_id: videoHost.rootNamespace };
    return fetch(url, {
      method: 'POST',
      headers: {
        ...(headers as Record<string, string>),
        Authorization: `Bearer ${token}`,
        'Dropbox-API-Path-Root': inHeader(root),
        'Dropbox-API-Select-User': `dbmid:${videoHost.member}`,
      },
      body,
    });
  }
}

/** Headers hold plain letters only. */
function inHeader(value: object): string {
  return JSON.stringify(value).replace(
    /[^\x20-\x7e]/g,
    (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
}
