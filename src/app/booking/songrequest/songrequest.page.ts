/*
 * Shows one duet request from the signed-in guest's invitations and writes the answer back to the
 * same entry. The uid selects a live list in the database, the list yields the entry, and the
 * entry yields the song and its status. An effect watches that status and closes the sheet once
 * the request is no longer pending, whoever changed it. Answering closes the sheet as well, so
 * both ways meet in one guarded close.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { DuetInvitation } from '../../core/records/invitations';
import { DataService } from '../../core/session/data.service';
import { SongNames } from '../../core/texts/song-names';
import { answerDuet } from '../../shared/outlet/duet-answer';
import { Picture } from '../../ui/picture';

/** A sheet on which the guest answers a duet request. In the China edition, which answers elsewhere, it only closes. */
@Component({
  selector: 'app-songrequest',
  imports: [Picture, TranslatePipe],
  templateUrl: './songrequest.page.html',
  styleUrl: './songrequest.page.css',
})
export class SongrequestPage {
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly edition = inject(Edition);
  private readonly songNames = inject(SongNames);
  private readonly closeSheet = injectClose();

  /** The uid of the one who asks; whoever does, if nothing is said. */
  readonly invitationKey = input<string>();

  /**
   * Stands before the invitations because toSignal subscribes at once, and its filter may read
   * this during construction.
   */
  private readonly isChina = this.edition.is('china');
  protected readonly me = this.edition.user.signal;
  /** Undefined until they have been read. */
  private readonly invitations = toSignal(
    this.data.userInfo.pipe(
      map(({ uid }) => uid ?? ''),
      filter((uid) => !!uid && !this.isChina),
      distinctUntilChanged(),
      switchMap((uid) => this.database.children<DuetInvitation>(dbPath('users', uid, 'invitations'))),
    ),
  );
  /**
   * Without a wanted key the first entry matches. The result is undefined while the list is
   * unread, and when the key is not in it.
   */
  private readonly entry = computed(() => {
    const wanted = this.invitationKey();
    return this.invitations()?.find(({ key }) => !wanted || key === wanted);
  });
  protected readonly invitation = computed(() => this.entry()?.value);
  protected readonly song = computed(() => {
    const path = this.invitation()?.song;
    return { name: this.songNames.title(path), singer: this.songNames.singer(path) };
  });
  private isClosed = false;

  constructor() {
    // The list is tested first because an unread one has no status either and would close the
    // sheet at once. A list that was read but lacks the entry does close it.
    effect(() => {
      if (this.invitations() && this.invitation()?.status !== 'pending') this.close();
    });
  }

  accept(): Promise<void> {
    return this.answer(true);
  }

  decline(): Promise<void> {
    return this.answer(false);
  }

  private async answer(accepts: boolean): Promise<void> {
    // Taken before closing, so the answer goes to the request that was on show.
    const entry = this.entry();
    this.close();
    if (!entry) return;
    const invitation = dbPath('users', this.me().uid ?? '', 'invitations', entry.key);
    // The date tells which request is answered: if the other one asks anew in the meantime, the
    // entry carries another date.
    await answerDuet(this.database, invitation, entry.value.date, accepts);
  }

  private close(): void {
    // An answer closes the sheet and then changes the status, which makes the effect ask for
    // closing again. The flag lets only the first call through.
    if (this.isClosed) return;
    this.isClosed = true;
    void this.closeSheet();
  }
}
