import { Injectable, inject } from '@angular/core';
import { MonoTypeOperatorFunction, Observable, defer, firstValueFrom, map, pipe } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { accepted } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { TextByLanguage } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { change, held, loadInto } from '../../core/session/held';
import { Here } from '../../core/session/here';

export interface AngelListEntry {
  angel_uid: string;
  user_name?: string;
  user_picture?: string;
  title_picture?: TextByLanguage;
  location_name?: string;
  liked?: unknown;
}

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
  private readonly likes = held<Record<string, boolean>>({});
  private readonly onTheirWay = new Set<string>();

  /** Without the guest, who may be one of them. */
  search(viewer: string | undefined): Observable<AngelListEntry[]> {
    const { country } = this.here;
    return this.backend.read<AngelListEntry[] | undefined>('/searchAngels', { country }).pipe(
      map((all) => soundRecords<AngelListEntry>(all, 'angel_uid')),
      this.known(viewer),
    );
  }

  favourites(viewer: string | undefined): Observable<AngelListEntry[]> {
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
    return this.likes.signal()[angel_uid] ?? isOn(liked);
  }

  /** Shown at once. One request at a time tells the backend of it: the last tap counts, and a failure takes it back. */
  async toggle(coach: AngelListEntry): Promise<void> {
    const { angel_uid: uid } = coach;
    let stored = this.isLiked(coach);
    this.wish(uid, !stored);
    if (this.onTheirWay.has(uid)) return;
    this.onTheirWay.add(uid);
    while (this.isLiked(coach) !== stored) {
      const wanted = this.isLiked(coach);
      if (await this.store(uid, wanted)) stored = wanted;
      else {
        this.wish(uid, stored);
        this.dialogs.toast({ message: 'swal.Something Went Wrong' });
      }
    }
    this.onTheirWay.delete(uid);
  }

  private known(viewer: string | undefined): MonoTypeOperatorFunction<AngelListEntry[]> {
    return pipe(
      loadInto(this.likes, (all) => {
        // What the backend has not heard of yet is not in its list either.
        const listed = all.filter(({ angel_uid }) => !this.onTheirWay.has(angel_uid));
        const likes = listed.map(({ angel_uid, liked }) => [angel_uid, isOn(liked)]);
        return { ...this.likes.value, ...Object.fromEntries(likes) };
      }),
      map((all) => all.filter(({ angel_uid }) => angel_uid !== viewer)),
    );
  }

  private wish(uid: string, liked: boolean): void {
    change(this.likes, (likes) => ({ ...likes, [uid]: liked }));
  }

  private async store(angel_id: string, liked: boolean): Promise<boolean> {
    if (liked)
      return (
        (await this.backend.send('/favoriteAngel', { angel_id }, { verdict: 'optional' })).is === 'accepted'
      );
    const url = `${apiBaseUrl}/unfavoriteAngel`;
    const answer = await firstValueFrom(this.backend.respond('DELETE', url, { angel_id })).catch(
      () => undefined,
    );
    return !!answer && accepted(answer.body as object | null, 'optional');
  }
}
