/*
 * Lists coaches and keeps the guest's likes in one record by uid, which both lists write into and
 * isLiked reads first. A tap changes that record at once and queues the request for it; the
 * outcome decides whether the change stays. Both lists pass through known, so they update the
 * likes and leave out the viewer in the same way.
 */
import { Injectable, inject } from '@angular/core';
import { MonoTypeOperatorFunction, Observable, defer, firstValueFrom, map, pipe } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { change, loadInto } from '../../core/held';
import { accepted } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { oneAfterAnother } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { TextByLanguage } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { heldOfGuest } from '../../core/session/held-of-guest';
import { Here } from '../../core/session/here';

export interface AngelListEntry {
  angel_uid: string;
  user_name?: string;
  user_picture?: string;
  title_picture?: TextByLanguage;
  location_name?: string;
  liked?: unknown;
}

/**
 * The favourites come with other field names than the search, and favourites turns them into
 * AngelListEntry.
 */
interface FavouriteAngelEntry {
  uid: string;
  name?: string;
  picture?: string;
  location?: string;
}

/** The singing coaches of the country, and which of them the guest likes. */
@Injectable({ providedIn: 'root' })
export class Coaches {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);

  /** As the lists say, and the guest has tapped since, by the coach's uid. */
  private readonly likes = heldOfGuest<Record<string, boolean>>({});
  /**
   * Queued by uid, so that a quick like and unlike of one coach reach the backend in the order of
   * the taps.
   */
  private readonly inOrder = oneAfterAnother<boolean>();

  /** Without the guest, who may be one of them. */
  search(viewer: string | undefined): Observable<AngelListEntry[]> {
    const { country } = this.here;
    return this.backend.read<AngelListEntry[] | undefined>('/searchAngels', { country }).pipe(
      map((all) => soundRecords<AngelListEntry>(all, 'angel_uid')),
      this.known(viewer),
    );
  }

  favourites(viewer: string | undefined): Observable<AngelListEntry[]> {
    // The request is made on subscription, and anew for each one.
    return defer(() =>
      this.backend.get<{ favorites?: FavouriteAngelEntry[] }>(`${apiBaseUrl}/getFavoriteAngels`),
    ).pipe(
      map(({ favorites }) =>
        soundRecords<FavouriteAngelEntry>(favorites, 'uid').map(({ uid, name, picture, location }) => ({
          angel_uid: uid,
          user_name: name,
          user_picture: picture,
          location_name: location,
          liked: true,
        })),
      ),
      this.known(viewer),
    );
  }

  isLiked({ angel_uid, liked }: AngelListEntry): boolean {
    // A held false counts too, hence ?? and not ||: with liked: 1 in the entry and false held, the
    // heart is off.
    return this.likes.signal()[angel_uid] ?? isOn(liked);
  }

  /** Shown at once, and taken back when the backend does not do it. */
  async toggle(coach: AngelListEntry): Promise<void> {
    const { angel_uid: uid } = coach;
    // Read before the change below, and fixed for this tap: a later tap does not alter what this
    // request stores.
    const liked = !this.isLiked(coach);
    const deed = this.inOrder(uid, () => this.store(uid, liked));
    change(this.likes, (likes) => ({ ...likes, [uid]: liked }), deed);
    if (!(await deed)) this.dialogs.toast({ message: 'swal.Something Went Wrong' });
  }

  /**
   * The likes are taken in before the viewer is filtered out. Listed coaches are written over the
   * held record and the others stay: with { c7: true } held, an empty list leaves c7 liked.
   * Without a viewer, no coach is left out.
   */
  private known(viewer: string | undefined): MonoTypeOperatorFunction<AngelListEntry[]> {
    return pipe(
      loadInto(this.likes, (all, likes) => ({
        ...likes,
        ...Object.fromEntries(all.map(({ angel_uid, liked }) => [angel_uid, isOn(liked)])),
      })),
      map((all) => all.filter(({ angel_uid }) => angel_uid !== viewer)),
    );
  }

  private async store(angel_id: string, liked: boolean): Promise<boolean> {
    if (liked)
      return (
        (await this.backend.send('/favoriteAngel', { angel_id }, { verdict: 'optional' })).is === 'accepted'
      );
    const url = `${apiBaseUrl}/unfavoriteAngel`;
    // A failed request becomes undefined and so false, which lets toggle show its message instead
    // of rejecting.
    const answer = await firstValueFrom(this.backend.respond('DELETE', url, { angel_id })).catch(
      () => undefined,
    );
    return !!answer && accepted(answer.body as object | null, 'optional');
  }
}
