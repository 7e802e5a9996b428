import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../../core/edition';
import { StageEntry } from '../../shared/outlet/stage-entry';
import { QueryValues, routeUrl } from '../../core/navigation/route-url';
import { Guest } from '../../core/user/guest';

/** Where the stage and its queue lead. */
@Injectable({ providedIn: 'root' })
export class StageDoors {
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly nav = inject(NavController);

  /** Whoever sings without an account has none. */
  profile = (uid: string) => (uid ? this.open('chat-profile', { uid }) : undefined);
  support = () => this.open('gift');
  /** What the guests at the outlet write to each other about the show. */
  chat = ({ type }: StageEntry) => this.open('home-singing', { mode: type, userid: this.guest.uid() });
  writeOnScreen = () => this.open('screen-message');
  makeWish = () => this.open('make-a-wish');
  watch = () => this.open('live-stream');
  singers = ({ key }: StageEntry) => this.open('singers', { key });
  wedding = ({ type, key }: StageEntry) =>
    this.open('home-wedding', { mode: type, key, userid: this.guest.uid() });

  private open(route: string, query?: QueryValues): Promise<unknown> {
    return this.nav.navigateForward(routeUrl(this.edition.path(route), query));
  }
}
