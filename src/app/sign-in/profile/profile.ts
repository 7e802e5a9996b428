import { Injectable, computed, inject, signal } from '@angular/core';
import { blankPicture } from '../../../environments/environment';
import { Photos } from '../../core/photos/photos';
import { oneAtATime } from '../../core/one-at-a-time';

export type Gender = 'Female' | 'Male' | 'Other';

/**
 * What a new user tells of themselves: `<app-profile-fields>` asks for it, and the page sends it. Each page
 * provides its own.
 */
@Injectable()
export class Profile {
  private readonly photos = inject(Photos);

  readonly name = signal('');
  readonly gender = signal<Gender | ''>('');
  /** "yyyy-MM-dd" */
  readonly dob = signal('');
  /** The address of a picture that is stored already. */
  readonly picture = signal('');
  private readonly temppicture = signal('');

  readonly shownPicture = computed(() => this.temppicture() || this.picture() || blankPicture);
  readonly isComplete = computed(() => !!(this.name() && this.gender() && this.dob()));

  readonly uploadPhoto = oneAtATime(async () => {
    // Without a new photo, because the guest cancelled or was told why, the last one stays.
    this.temppicture.set(await this.photos.take().catch(() => this.temppicture()));
  });

  /** The address of the picture, for which a chosen photo is stored first; rejects when that fails. */
  async storedPicture(uid = ''): Promise<string> {
    const photo = this.temppicture();
    return photo ? (await this.photos.store(photo, uid)).link : this.picture();
  }
}
