import { SavedAccount } from '../../core/account/saved-accounts';

export interface WaysBack {
  accounts: SavedAccount[];
  /** The guest account of this device, where it is not among the saved ones. */
  guest: boolean;
  /** Some stand only in the sheet. */
  more: boolean;
}

/** The ways back in that a returning guest finds on the page: two at most. */
export function waysBack(saved: SavedAccount[], guest: boolean): WaysBack {
  return {
    accounts: saved.slice(0, 2),
    guest: guest && saved.length < 2,
    more: saved.length + Number(guest) > 2,
  };
}
