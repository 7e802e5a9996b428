/*
 * Checks that a refused request for the guest's own packages is not shown as an empty list. The
 * packages on sale load well, the purchased ones come back with 403, and then the second tab is
 * read.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { settled } from '../../../testing/settled';
import { MySubscribePage } from './my-subscribe.page';

it('packages that did not load are not called none', async () => {
  TestBed.configureTestingModule({ providers: appProviders });
  const page = TestBed.createComponent(MySubscribePage);
  await settled();
  const http = TestBed.inject(HttpTestingController);
  // expectOne throws unless exactly one request matches at that moment, so the page must have sent
  // its requests before this is called.
  const answer = (path: string, body: object, status = 200) =>
    http.expectOne(({ url }) => url.endsWith(path)).flush(body, { status, statusText: 'So' });
  answer('/getMembershipPackage', { success: 1, data: [{ no: 1, title: { English: 'Ten songs' } }] });
  answer('/getPurchasedMembership', {}, 403);
  await settled();
  const element: HTMLElement = page.nativeElement;
  element.querySelectorAll<HTMLElement>('ui-segment button')[1].click();
  await settled();
  expect(element.textContent).not.toContain('You have no packages yet');
});
