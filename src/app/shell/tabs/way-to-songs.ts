import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../../core/edition';
import { Here } from '../../core/session/here';
import { SingingRights } from '../../shared/outlet/singing-rights';
import { routeUrl } from '../../core/navigation/route-url';
import { stillHere } from '../../core/navigation/still-here';

/** The guest's way onto the stage begins with a song, from any tab of the visit. */
@Injectable({ providedIn: 'root' })
export class WayToSongs {
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly rights = inject(SingingRights);

  /** The outlet is being asked whether the guest may sing. */
  readonly asking = signal(false);

  /** To the songs, unless the guest is banned or the outlet has not approved them. */
  async search(): Promise<void> {
    if (this.asking()) return;
    if (this.rights.isBanned()) return this.banUser();
    const isHere = stillHere(this.router);
    this.asking.set(this.rights.approvesSingers());
    const maySing = !this.asking() || (await this.rights.isApproved(this.here.location));
    this.asking.set(false);
    if (maySing && isHere())
      await this.nav.navigateForward(routeUrl(this.edition.path('song-list'), { type: 'sing' }));
  }

  banUser(): void {
    this.rights.tellBan();
  }
}
