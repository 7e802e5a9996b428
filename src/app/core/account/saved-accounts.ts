import { Injectable } from '@angular/core';
import { storedRecord } from '../../device/storage';
import type { AccountTokens } from './sso.service';

/** The stored form, which installed apps of earlier versions share. */
interface Entry {
  username?: string;
  thumbnail?: string;
  accessToken: string;
  refreshToken: string;
  SSOaccessToken: string;
  SSOrefreshToken: string;
  isGuest: boolean;
  /** In milliseconds. */
  lastLogin: number;
}

export interface SavedAccount extends Entry {
  uid: string;
}

/** The accounts that this phone remembers, so that their owners come back with one tap. */
@Injectable({ providedIn: 'root' })
export class SavedAccounts {
  /** Those used last come first. */
  list(): SavedAccount[] {
    return Object.entries(read())
      .map(([uid, entry]) => ({ ...entry, uid }))
      .sort((a, b) => b.lastLogin - a.lastLogin);
  }

  /** The tokens of the last sign-in count: those of an earlier one may have run out since. */
  remember({ uid, ...account }: SavedAccount): void {
    write({ ...read(), [uid]: account });
  }

  /** As they are now: a list that was read before may hold a refresh token that is spent. */
  tokensOf(uid: string): AccountTokens {
    const { SSOaccessToken: accessToken, SSOrefreshToken: refreshToken } = read()[uid];
    return { accessToken, refreshToken };
  }

  forget(uid: string): void {
    const { [uid]: _, ...others } = stored.read();
    stored.write(others);
  }

  /** A refresh token is good for one use: the account that held it goes on with the new pair. */
  renew(spent: string, SSOaccessToken: string, SSOrefreshToken: string): void {
    const all = read();
    const owner = Object.values(all).find((entry) => entry.SSOrefreshToken === spent);
    if (!owner) return;
    Object.assign(owner, { SSOaccessToken, SSOrefreshToken });
    write(all);
  }
}

const stored = storedRecord<Record<string, Entry>>('K_LOGIN_HISTORY', {});

/** An entry that cannot be read stays in the storage, and counts as not there. */
function read(): Record<string, Entry> {
  const entries = Object.entries(stored.read());
  return Object.fromEntries(entries.filter(([, entry]) => entry && typeof entry === 'object'));
}

function write(all: Record<string, Entry>): void {
  stored.write({ ...stored.read(), ...all });
}
