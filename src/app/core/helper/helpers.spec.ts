/*
 * Runs the helpers of both editions side by side, then the plain checks for e-mail addresses,
 * phone numbers and roles. Many cases stand in tables, where a row holds an input and what must
 * come out. Both services are built anew before each test of the group; a test that needs the
 * China edition to be the running one calls moveToChina and goes on with the service it returns.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { chinaApiBaseUrl, imageUploadBaseUrl } from '../../../environments/environment';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { hasAppRole } from '../account/app-role';
import { isEmail, isPhoneNumber } from '../account/contacts';
import { DataService } from '../session/data.service';
import { SongNames } from '../texts/song-names';
import { ChinaDabboService } from './china-dabbo.service';
import { DabboService } from './dabbo.service';

describe('the helpers of both editions', () => {
  let helper: DabboService;
  let china: ChinaDabboService;

  beforeEach(() => {
    localStorage.setItem('language', 'Japanese');
    TestBed.configureTestingModule({ providers: appProviders });
    helper = TestBed.inject(DabboService);
    china = TestBed.inject(ChinaDabboService);
  });

  /** From here on the China edition runs. */
  function moveToChina(): ChinaDabboService {
    // Once a service has been injected the test module cannot be configured again, hence the
    // reset. The edition is switched before the new service and what it injects are built.
    TestBed.resetTestingModule().configureTestingModule({ providers: appProviders });
    runAs('china');
    return TestBed.inject(ChinaDabboService);
  }

  it('name a song by its path', () => {
    // Each row is path, title, singer. 'Singer-' splits into 'Singer' and an empty piece, so the
    // title falls back to the first piece; 'A-(B).mp4' has a second piece, but it is cut at the
    // bracket and leaves ''. Blanks are trimmed off the title alone, which is why 'Artist ' keeps
    // its own.
    const songs = [
      ['D:\\Music\\Artist-Title (Live).mp4', 'Title', 'Artist'],
      ['D:\\\\Music\\\\Artist - Title.mp3', 'Title', 'Artist '],
      ['songs/X-Y-Z.mp4', 'Y', 'X'],
      ['A--B.mp4', 'B', 'A'],
      ['A\uFF0DB.mp4', 'B', 'A'],
      ['Title.mp4', 'Title.mp4', 'Title.mp4'],
      ['Singer-', 'Singer', 'Singer'],
      ['A-(B).mp4', '', 'A'],
      ['A-100% Love.mp4', '100% Love', 'A'],
      ['https://songs.example/Artist%20A-Title%20B.mp4', 'Title B', 'Artist A'],
      ['', '', ''],
      [undefined, '', ''],
    ];
    const named = (edition: DabboService | ChinaDabboService) =>
      songs.map(([path]) => [path, edition.filterSongName(path), edition.filterSingerName(path)]);
    expect(named(helper)).toEqual(songs);
    china = moveToChina();
    expect(named(china)).toEqual(songs);
    expect(china.filterSongName('Artist%20A-Title%20B.mp4')).toBe('Title B');
  });

  it('write Chinese names in the script that the guest reads', async () => {
    const path = (singer: string, title: string) => `${singer}-${title}.mp4`;
    // Cantonese asks for the traditional script and Chinese for the simplified one, whatever the
    // country. With English the country decides: hongkong gives 愛, malaysia 爱.
    const cases = [
      { language: 'English', country: 'hongkong', title: '爱', shown: '愛', singer: '周杰倫' },
      { language: 'Cantonese', country: 'malaysia', title: '爱', shown: '愛', singer: '周杰倫' },
      { language: 'Chinese', country: 'hongkong', title: '愛', shown: '爱', singer: '周杰伦' },
      { language: 'English', country: 'malaysia', title: '愛', shown: '爱', singer: '周杰伦' },
    ];
    for (const { language, country, title, shown, singer } of cases) {
      localStorage.setItem('k_country', country);
      TestBed.inject(DataService).updateLanguage(language);
      await TestBed.inject(SongNames).load();
      expect(helper.filterSongName(path('周杰倫', title))).toBe(shown);
      expect(helper.filterSingerName(path('周杰倫', title))).toBe(singer);
    }
    // The China edition leaves the name as written, where the last case above turned 倫 into 伦.
    expect(moveToChina().filterSingerName(path('周杰倫', '愛'))).toBe('周杰倫');
  });

  it('speak the stored language from the start, and the one chosen later', () => {
    expect(helper.lang).toBe('Japanese');
    TestBed.inject(DataService).updateLanguage('Thailand');
    expect(helper.lang).toBe('Thailand');
  });

  it('take blanks for content, but not for a text in the China edition', () => {
    // Columns: the value, the fields to look at, the answer of the international edition, that of
    // the China edition. Only the bare text of blanks divides them; in a field, '   ' and 0 count
    // as filled for both.
    const cases: [unknown, string[] | undefined, boolean, boolean][] = [
      [null, undefined, true, true],
      ['', undefined, true, true],
      ['   ', undefined, false, true],
      [0, undefined, false, false],
      [false, undefined, false, false],
      [{ name: 'Mei', dob: '' }, ['name', 'dob'], true, true],
      [{ name: '   ', dob: 0 }, ['name', 'dob'], false, false],
      [{ name: 'Mei' }, ['name', 'dob'], true, true],
    ];
    for (const [value, keys, international, chinese] of cases) {
      expect([value, helper.isNullOrEmpty(value, keys)]).toEqual([value, international]);
      expect([value, china.isNullOrEmpty(value, keys)]).toEqual([value, chinese]);
    }
  });

  it('show the same id codes in every installation', () => {
    // The functions are passed without their object, and `map` adds the index: 12345 and '12345'
    // must still give the same code at places 2 and 3.
    expect([0, 1, 12345, '12345'].map(helper.encodeVoucherIds)).toEqual([
      '9Qg1X6o',
      'Yprmdg8',
      'prmqw5r',
      'prmqw5r',
    ]);
    expect([0, 7, 987654321].map(china.encodeAmbassadorIds)).toEqual(['nm0zvy', 'wmQqmd', 'qOqW8nG']);
    // A negative number, a fraction and NaN have no code and give an empty text instead of an
    // error.
    expect([-1, 1.5, NaN].map(helper.encodeVoucherIds)).toEqual(['', '', '']);
  });

  it('store a picture where the edition keeps them, and report every failure', async () => {
    const http = TestBed.inject(HttpTestingController);
    const international = helper.pictureToLink('data:,x', '7');
    const upload = http.expectOne(`${imageUploadBaseUrl}/dev/upload`);
    expect(upload.request.body).toEqual({
      image: 'data:,x',
      folder: 'karvio',
      userid: expect.stringMatching(/^7\d{13}$/),
    });
    upload.flush({ imageURL: 'https://pictures.example/7' });
    expect(await international).toEqual({ success: true, link: 'https://pictures.example/7' });

    china = moveToChina();
    const failures = [
      { status: 202, message: 'Something went wrong!' },
      { status: 200, message: 'Something went wrong!' },
      { status: 500, message: expect.stringContaining('500') },
    ];
    for (const { status, message } of failures) {
      const stored = china.pictureToLink('data:,x');
      const request = TestBed.inject(HttpTestingController).expectOne(`${chinaApiBaseUrl}/user/uploadPhoto`);
      // Without an id the field is sent as null, whereas '7' above went out as 7 and thirteen
      // digits.
      expect(request.request.body.userid).toBeNull();
      request.flush({}, { status, statusText: 'Answered' });
      await expect(stored).rejects.toEqual({ success: false, message });
    }
  });
});

it('knows an e-mail address', () => {
  const good = ['Mei.Lin@mail.example', '"mei lin"@mail.example', 'mei@[10.0.0.1]', 'a+b@x-y.example'];
  const bad = [
    '',
    'mei',
    'mei@mail',
    'mei lin@mail.example',
    'mei.@mail.example',
    'mei@mail.e',
    'a@b@c.example',
  ];
  expect(good.filter((text) => !isEmail(text))).toEqual([]);
  expect(bad.filter(isEmail)).toEqual([]);
});

it('knows a phone number with its calling code', async () => {
  const good = ['+60123456789', '+85291234567', '+8613912345601'];
  // The first three have one digit too few or too many: 8 and 10 after +60, where 9 pass, and 9
  // after +852, where 8 pass.
  const bad = ['+6012345678', '+601234567890', '+852912345678', '+6012', '0123456789', '', undefined];
  // isPhoneNumber answers with a promise, which is truthy by itself, so all are awaited before the
  // verdicts are compared.
  expect(await Promise.all(good.map(isPhoneNumber))).not.toContain(false);
  expect(await Promise.all(bad.map(isPhoneNumber))).not.toContain(true);
});

it('admits a token with a role of the app, and no other', () => {
  // Only the middle part has content, the payload in Base64; the 'x' on either side merely fills
  // the place of header and signature.
  const token = (payload: unknown) => `x.${btoa(JSON.stringify(payload))}.x`;
  expect(hasAppRole(token({ realm_access: { roles: ['other', 'APP_PLAYER'] } }))).toBe(true);
  // Another role, no roles, a null payload, broken Base64 and no parts at all: each must give
  // false, not throw.
  const refused = [token({ realm_access: { roles: ['APP_ADMIN'] } }), token({}), token(null), 'x.%.x', ''];
  expect(refused.filter(hasAppRole)).toEqual([]);
});
