/*
 * Runs the Coaches service against Angular's HTTP test backend and checks that the guest's tap
 * outweighs what the lists say, both while the request is under way and after it has been taken.
 * toggle resolves once its answer is in, so most tests keep its promise, flush the answer and
 * await it before they look at the settled heart.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { appProviders } from '../../../testing/app-providers';
import { TokenService } from '../../core/account/token.service';
import { Coaches } from './coaches';

const coach = { angel_uid: 'c7', liked: 0 };

describe('the heart of a coach', () => {
  // The request may go out some ticks after the tap, and expectOne throws until it is there, so
  // waitFor tries again. The pattern fits liking, unliking and the list of favourites alike.
  const next = () =>
    vi.waitFor(() => TestBed.inject(HttpTestingController).expectOne(({ url }) => /vorite/.test(url)));

  beforeEach(() => void TestBed.configureTestingModule({ providers: appProviders }));

  it('tells the backend one thing after the other, until the last tap holds', async () => {
    const coaches = TestBed.inject(Coaches);
    void coaches.toggle(coach);
    const first = await next();
    void coaches.toggle(coach);
    // Off again before the first answer: the second tap turns round what is shown, not what is
    // stored.
    expect(coaches.isLiked(coach)).toBe(false);
    first.flush({ success: 1 });
    const second = await next();
    expect([second.request.method, second.request.body]).toEqual(['DELETE', { angel_id: 'c7' }]);
    second.flush({ success: 1 });
  });

  it('stays when the list is loaded anew before the backend has answered', async () => {
    const coaches = TestBed.inject(Coaches);
    const done = coaches.toggle(coach);
    const first = await next();
    // This list still says liked: 0, as the backend has not answered the tap yet. It must not put
    // the heart out.
    const listed = firstValueFrom(coaches.search('me'));
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('/searchAngels'))
      .flush({ success: 1, data: [coach] });
    const [again] = await listed;
    first.flush({ success: 1 });
    await done;
    expect(coaches.isLiked(again)).toBe(true);
    TestBed.inject(HttpTestingController).verify();
  });

  it('stays as tapped after a look at the favourites', async () => {
    const coaches = TestBed.inject(Coaches);
    const done = coaches.toggle(coach);
    (await next()).flush({ success: 1 });
    await done;
    // One list has the coach and the other is empty. A coach missing from the favourites keeps the
    // like that is held.
    for (const favorites of [[{ uid: 'c7' }], []]) {
      const looked = firstValueFrom(coaches.favourites('me'));
      (await next()).flush({ favorites });
      await looked;
      expect(coaches.isLiked(coach)).toBe(true);
    }
  });

  it('is not that of the next guest on this phone', async () => {
    const coaches = TestBed.inject(Coaches);
    const done = coaches.toggle(coach);
    (await next()).flush({ success: 1 });
    await done;
    TestBed.inject(TokenService).logout();
    expect(coaches.isLiked(coach)).toBe(false);
  });

  it('is as before when the backend has not taken it', async () => {
    const coaches = TestBed.inject(Coaches);
    const done = coaches.toggle(coach);
    expect(coaches.isLiked(coach)).toBe(true);
    (await next()).flush({ success: 0 });
    await done;
    expect(coaches.isLiked(coach)).toBe(false);
  });
});
