import { Injectable, inject } from '@angular/core';
import { Router, isActive } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { addIcons } from 'ionicons';
import { chatbubbleEllipses, mic } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { PushData } from '../../device/push';
import { Dialogs } from '../overlays/dialogs';
import { endedSessions } from '../overlays/silence';
import { Sheets } from '../overlays/sheets';
import { pastEntrance } from '../navigation/past-entrance';

/** Shows the messages and invitations that come by push, and opens what the guest wants to see of them. */
@Injectable({ providedIn: 'root' })
export class PushMessages {
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly sheets = inject(Sheets);

  constructor() {
    addIcons({ chatbubbleEllipses, mic });
  }

  /** Says that a message came, unless the user wrote it or has its conversation open. */
  tell({ title, path, redirect, sendby }: PushData, uid: string, lasts = 3000): void {
    if (sendby === uid || this.isOpen(path)) return;
    const session = endedSessions();
    this.dialogs.toast({
      message: title,
      position: 'top',
      icon: 'chatbubble-ellipses',
      lasts,
      button: 'swal.View message',
      act: () => {
        if (redirect === 'true' && session === endedSessions()) void this.open(path);
      },
    });
  }

  tellOfInvitation(): void {
    this.dialogs.toast({ message: 'swal.Youre invited to sing', position: 'top', icon: 'mic', lasts: 3000 });
  }

  /** Opens the page of a message. A tapped notice may have started the app, so this waits until the user is in. */
  async open(path = ''): Promise<void> {
    if (!path) return;
    const session = endedSessions();
    await firstValueFrom(pastEntrance(this.router));
    if (session !== endedSessions()) return;
    await this.sheets.closeAll();
    await this.nav.navigateForward(path);
    // The page below can have opened one while the guest was on the way.
    await this.sheets.closeAll();
  }

  private isOpen(path = ''): boolean {
    const alike = {
      paths: 'exact',
      queryParams: 'subset',
      matrixParams: 'ignored',
      fragment: 'ignored',
    } as const;
    return isActive(path, this.router, alike)();
  }
}
