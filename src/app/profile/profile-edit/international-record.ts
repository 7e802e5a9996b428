/*
 * Keeps the guest's profile for the international edition, with the SSO account as its source. The
 * account's signal yields the draft, the contact lines and the order of the worn titles. A save
 * settles the picture, the account and the session in that order, then reloads and compares the
 * draft with what the account holds. Titles go through the wardrobe, apart from save.
 */
import { Injectable, computed, inject } from '@angular/core';
import { SsoService } from '../../core/account/sso.service';
import { isoDay } from '../../core/days';
import { isOn } from '../../core/is-on';
import { Photos } from '../../core/photos/photos';
import { Badge, SSOUserInfo } from '../../core/records/user';
import { DataService } from '../../core/session/data.service';
import { inLanguage } from '../../core/texts/by-language';
import { Wardrobe } from '../../shared/people/wardrobe';
import { accountChanges } from './account-changes';
import { ProfileDraft, ProfileRecord, Saved, TitleTile } from './profile-record';

/** Left out when they are empty. */
const emptiable = ['about', 'job', 'hobbies'] as const;

@Injectable()
export class InternationalRecord extends ProfileRecord {
  private readonly data = inject(DataService);
  private readonly photos = inject(Photos);
  private readonly sso = inject(SsoService);
  private readonly wardrobe = inject(Wardrobe);

  private readonly account = this.data.SSOuserInfo.signal;
  private readonly badges = this.data.countryBadges.signal;

  readonly stored = computed(() => draftOf(this.account()));
  readonly genders: [string, string][] = [
    ['F', 'explore-people2.Female'],
    ['M', 'explore-people2.Male'],
    ['O', 'explore-people2.Others'],
  ];
  readonly showsLinks = computed(() => true);
  readonly contact = computed(() => {
    const { is_guest, email = '', mobileNumber = '' } = this.account();
    if (is_guest) return [];
    return [
      { label: 'register.email', text: email },
      { label: 'login-phone.phone', text: mobileNumber },
    ];
  });
  readonly titles = computed((): TitleTile[] => {
    const worn = (this.account().title ?? []).map(({ English }) => English);
    return this.badges()
      .filter(({ owned, titleobj }) => isOn(owned) && !!titleobj)
      .map((badge) => {
        const picture = inLanguage(badge.titleobj, 'English');
        // The position among the worn titles gives the mark: with two worn, the one at place 1
        // shows "2"; a single one shows the check mark, and -1 leaves the mark empty. Both sides
        // are English entries, so the match does not depend on the language on screen.
        const place = worn.indexOf(picture);
        return {
          picture,
          mark: place < 0 ? '' : worn.length > 1 ? String(place + 1) : '✓',
          wear: () => this.wear(badge),
        };
      });
  });

  constructor() {
    super();
    // Not awaited, since stored and titles are computed from signals and follow them when they
    // change.
    void this.wardrobe.reload();
  }

  async save(draft: ProfileDraft): Promise<Saved> {
    const { name } = draft;
    try {
      const picture = await this.photos.addressOf(draft.picture, this.data.userInfo.value.uid);
      const changes = accountChanges(this.account(), { ...draft, picture });
      if ((await this.sso.updateUserInfo(changes)).status !== 'SUCCESS') return 'nothing';
      this.data.changeUser({ name, picture });
    } catch {
      // A picture without an address and a rejected request both end here, before the session has
      // been changed.
      return 'nothing';
    }
    // accountChanges leaves out empty texts and lists, so the account may still hold the old ones.
    // If about was cleared but stored still reads "old" after this, the result is 'not emptied'.
    // That is why stored is read after the reload; when the reload reports false, the comparison
    // does not count and the result is 'all'.
    const isKnown = await this.wardrobe.reload();
    const stored = this.stored();
    const isKept = emptiable.some((field) => !draft[field].length && stored[field].length);
    return isKnown && isKept ? 'not emptied' : 'all';
  }

  wearNone(): Promise<boolean> {
    return this.wear();
  }

  private wear(badge?: Badge): Promise<boolean> {
    // Without a badge an empty object is passed, which is how wearNone asks for no title.
    return this.wardrobe.wear(badge ? { title: badge.titleobj, type: badge.type } : {});
  }
}

function draftOf(account: SSOUserInfo): ProfileDraft {
  const { hobbies } = account;
  return {
    picture: account.thumbnail ?? '',
    name: account.firstName ?? '',
    about: account.description ?? '',
    gender: account.gender ?? '',
    dob: isoDay(account.dob),
    job: account.job ?? '',
    // Some records hold the text of an empty list.
    hobbies: Array.isArray(hobbies) ? hobbies.filter((hobby) => hobby !== '[]') : [],
    instagram: account.igLink ?? '',
    facebook: account.fbLink ?? '',
  };
}
