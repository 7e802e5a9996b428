/*
 * Gathers the ways out of the stage and its queue, so that the components need not know routes or
 * sheets. Pages are opened with the entry's type or key and the guest's uid where they need them;
 * sheets open over the current page.
 */
import { Injectable, inject } from '@angular/core';
import { Places } from '../../../core/navigation/places';
import { Sheets } from '../../../core/overlays/sheets';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { Guest } from '../../../core/user/guest';
import { Wishes } from '../screen/wishes';

/**
 * The import runs at the call, so the code of a sheet is not loaded before it is first wanted.
 */
const singersSheet = () => import('../../singers/singers.page').then((m) => m.SingersPage);
const textSheet = () => import('../screen/text-sheet').then((m) => m.TextSheet);
const wishSheet = () => import('../screen/wish-sheet').then((m) => m.WishSheet);

/** Where the stage and its queue lead. */
@Injectable()
export class StageDoors {
  private readonly guest = inject(Guest);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  private readonly wishes = inject(Wishes);

  /** Whoever sings without an account has none. */
  profile = (uid: string) => (uid ? this.places.open('chat-profile', { uid }) : undefined);
  support = () => this.places.open('gift');
  /** What the guests at the outlet write to each other about the show. */
  chat = ({ type }: StageEntry) => this.places.open('home-singing', { mode: type, userid: this.guest.uid() });
  watch = () => this.places.open('live-stream');
  wedding = ({ type, key }: StageEntry) =>
    this.places.open('home-wedding', { mode: type, key, userid: this.guest.uid() });

  /**
   * Gets the performers as they are at the tap, and does not wait for the sheet to close.
   */
  singers({ performers }: StageEntry): void {
    void this.sheets.open(singersSheet, { onstage: performers });
  }

  writeOnScreen(): void {
    void this.sheets.open(textSheet);
  }

  async makeWish(): Promise<void> {
    // The wish is sent only after the sheet has closed with a truthy result; leaving it otherwise
    // sends nothing.
    if (await this.sheets.open(wishSheet, {}, { firm: true })) await this.wishes.send();
  }
}
