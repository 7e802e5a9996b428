import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { phoneId } from '../../core/account/phone-id';
import { Message } from '../../core/helper/dialogs';
import { isUndecided } from '../../core/http/api-reply';
import { DataService } from '../../core/session/data.service';
import { SignInRefused, refusalOf } from '../sign-in-completion';

/**
 * Lets one sign-in of the page run at a time, under the guest overlay. After a success the page stays busy:
 * the start-up road takes the guest on, or takes the overlay off when it can't.
 */
@Injectable()
export class Entrance {
  private readonly data = inject(DataService);
  readonly loginActivate = signal(false);

  constructor() {
    this.data.guestLoading$.pipe(takeUntilDestroyed()).subscribe((state) => {
      if (state === 'guest_loading_hide') this.loginActivate.set(false);
    });
  }

  async enter(signIn: () => Promise<void>, failed: (error: unknown) => void): Promise<void> {
    if (this.loginActivate()) return;
    this.loginActivate.set(true);
    this.data.setGuestLoading('guest_loading_show');
    try {
      await signIn();
    } catch (error) {
      this.data.setGuestLoading('guest_loading_hide');
      failed(error);
    }
  }
}

/** The account service knows the guest of this phone by the phone's id, which is the password too. */
export async function guestId(): Promise<string> {
  return localStorage.getItem('KR_DEVICE_ID') || phoneId();
}

/** Tells a guest why they are not in. A lost network says nothing about their password. */
export function refusal(error: unknown, words = wordsOnCredentials(error)): Message {
  const told = { icon: 'error', firm: true } as const;
  const refused =
    error instanceof SignInRefused || (error instanceof HttpErrorResponse && !isUndecided(error));
  if (refused) return { ...told, title: words || 'swal.ID or Passcode Wrong' };
  return { ...told, title: 'swal.Something Went Wrong', text: 'swal.Please try again later' };
}

/** The service's other refusals are not written for guests. */
function wordsOnCredentials(error: unknown): string | undefined {
  const { code, message } = refusalOf(error);
  return code === 20001 ? message : undefined;
}
