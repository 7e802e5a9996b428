/*
 * Reads and saves the guest's own profile for the China edition. The session's signals feed
 * computed views: the user becomes the form's draft, and the badges that are owned become title
 * tiles. Saving turns a draft back into the service's field names, and the session is changed only
 * after the service has accepted. Titles are worn through the wardrobe, apart from save.
 */
import { Injectable, computed, inject } from '@angular/core';
import { isoDay } from '../../core/days';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Photos } from '../../core/photos/photos';
import { ChinaUserInfo } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Wardrobe } from '../../shared/people/wardrobe';
import { ProfileDraft, ProfileRecord, Saved, TitleTile } from './profile-record';

@Injectable()
export class ChinaRecord extends ProfileRecord {
  private readonly backend = inject(Backend);
  private readonly data = inject(ChinaDataService);
  private readonly photos = inject(Photos);
  private readonly wardrobe = inject(Wardrobe);

  private readonly user = this.data.newUserInfo.signal;
  private readonly badges = this.data.countryBadges.signal;
  private readonly settings = this.data.countrySettings.signal;

  readonly stored = computed(() => draftOf(this.user()));
  readonly genders: [string, string][] = [
    ['Female', 'explore-people2.Female'],
    ['Male', 'explore-people2.Male'],
    ['Other', 'explore-people2.Others'],
  ];
  readonly showsLinks = computed(() => isOn(this.settings().showSocialMedia));
  readonly contact = computed(() => {
    const { phone_country = '', phone_number = '' } = this.user();
    return [{ label: 'login-phone.phone', text: `${phone_country} ${phone_number}` }];
  });
  readonly titles = computed((): TitleTile[] =>
    this.badges()
      .filter(({ owned }) => isOn(owned))
      .map(({ badge, using_title, owned_id = -1 }) => ({
        picture: badge?.['English'] ?? '',
        mark: isOn(using_title) ? '✓' : '',
        wear: () => this.wardrobe.use(owned_id),
      })),
  );

  async save(draft: ProfileDraft): Promise<Saved> {
    const { about: description, hobbies: hobby, instagram: iglink, facebook: fblink, ...others } = draft;
    // If no address can be had for the picture, the rejection becomes undefined and the save ends
    // before the profile is sent.
    const picture = await this.photos.addressOf(draft.picture, this.user().uid).catch(() => undefined);
    if (picture === undefined) return 'nothing';
    // A day, which no time zone moves.
    const dob = Date.parse(draft.dob);
    // The spread comes first, so that the picture's address and the parsed day replace the draft's
    // own values. "1990-05-17" goes out as 642902400000, midnight UTC. Emptied texts and lists are
    // sent as they are, so 'not emptied' is not among the results here.
    const changes = { ...others, description, picture, dob, hobby, iglink, fblink };
    const { is } = await this.backend.send('/user/updateUserProfile', changes, {
      verdict: 'optional',
      repeats: true,
    });
    if (is !== 'accepted') return 'nothing';
    this.data.changeUser(changes);
    return 'all';
  }

  wearNone(): Promise<boolean> {
    return this.wardrobe.use(-1);
  }
}

/**
 * "Others" from the record becomes "Other", the value that genders offers, as the stored word
 * would match none of the choices.
 */
function draftOf(user: ChinaUserInfo): ProfileDraft {
  return {
    picture: user.picture ?? '',
    name: user.name ?? '',
    about: user.description ?? '',
    gender: user.gender === 'Others' ? 'Other' : (user.gender ?? ''),
    dob: isoDay(user.dob),
    job: user.job ?? '',
    hobbies: user.hobby ?? [],
    instagram: user.iglink ?? '',
    facebook: user.fblink ?? '',
  };
}
