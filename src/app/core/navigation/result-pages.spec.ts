/*
 * Runs ResultPages within a begun visit and reads from `opened` which addresses were opened, in
 * which order. A move by goTo() or a change of Singing sets off the next attempt, and so does the
 * look every half second while something waits. Where a test waits up to four seconds, real time
 * has to pass for the two seconds of patience or pause.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { settled } from '../../../testing/settled';
import { beginVisit, goTo } from '../../../testing/visit';
import { Sheets } from '../overlays/sheets';
import { Singing } from '../session/singing';
import { ResultPages } from './result-pages';

/**
 * Awaited before a deed opens. It does nothing here, so a sheet that a test puts into the document
 * stays until the test removes it.
 */
const closeAll = async () => undefined;

async function begin() {
  const { opened } = await beginVisit([{ provide: Sheets, useValue: { closeAll } }]);
  const pages = TestBed.inject(ResultPages);
  await settled();
  return { opened, pages, singing: TestBed.inject(Singing) };
}

it('leaves a singer alone, but for what they have just paid; then the song comes first', async () => {
  const { opened, pages, singing } = await begin();
  singing.update(true);
  void pages.open('topup-level');
  void pages.open('transfer-receive', { user: {} });
  void pages.open('history-perform', { key: 1 }, { kind: 'song' });
  await settled();
  expect(opened).toEqual([]);
  void pages.open('topup-success', { invoiceid: 1 }, { kind: 'deed' });
  await settled();
  expect(opened).toEqual(['topup-success?invoiceid=1']);
  await goTo('tabs/home');
  singing.update(false);
  // Their own next song follows at once.
  singing.update(true);
  await settled();
  expect(opened).toHaveLength(1);
  singing.update(false);
  await vi.waitFor(() => expect(opened).toHaveLength(2), { timeout: 4_000 });
  await goTo('tabs/home');
  // The query makes it another address, so the router reports a move, while the path without its
  // query is still that of the tabs.
  await goTo('tabs/home?again');
  // The song was announced last but comes first by its kind; the two news keep the order in which
  // they were announced. The empty record travels as the text {}, percent-encoded.
  expect(opened.slice(1)).toEqual(['history-perform?key=1', 'topup-level', 'transfer-receive?user=%7B%7D']);
});

it('lets news wait for a pause, and what is paid for nothing', async () => {
  const { opened, pages } = await begin();
  const sheet = document.body.appendChild(document.createElement('ion-modal'));
  void pages.open('transfer-receive', { user: {} });
  await settled();
  expect(opened).toEqual([]);
  void pages.open('topup-success', {}, { kind: 'deed' });
  await settled();
  expect(opened).toEqual(['topup-success']);
  sheet.remove();
  // What has waited behind it follows, although the guest has just tapped.
  document.body.click();
  // Back at the tabs the last page counts as closed, and the next in line opens without asking
  // Pause, which the click has just reset.
  await goTo('tabs/home');
  expect(opened[1]).toContain('transfer-receive');
  // Nothing is left in line at this move, so the right to follow at once lapses, and later news
  // has to wait for a pause again.
  await goTo('tabs/home?again');
  document.body.click();
  void pages.open('topup-level');
  await settled();
  expect(opened).toHaveLength(2);
  await vi.waitFor(() => expect(opened[2]).toBe('topup-level'), { timeout: 4_000 });
});

it('tells of a payment at once that was made over another of these pages', async () => {
  const { opened, pages } = await begin();
  void pages.open('history-perform', {}, { kind: 'song' });
  await settled();
  const checkout = Object.assign(document.createElement('ion-modal'), { backdropDismiss: true });
  document.body.append(checkout);
  // A page that is still shown holds back songs and news, but not a deed.
  void pages.open('topup-success', {}, { kind: 'deed' });
  await settled();
  checkout.remove();
  expect(opened).toEqual(['history-perform', 'topup-success']);
});

it('opens nothing at check-in, where the next step would sweep it away', async () => {
  const { opened, pages } = await begin();
  await goTo('landing');
  void pages.open('topup-success', {}, { kind: 'deed' });
  await settled();
  expect(opened).toEqual([]);
  // The turn has stayed in line at the landing page; this move tries it again.
  await goTo('tabs/home');
  expect(opened).toEqual(['topup-success']);
});

it('asks no silent database for long whether a page is still due', async () => {
  const { opened, pages } = await begin();
  // This answer never comes. After two seconds the page counts as due, and until then the deed
  // waits too, as attempts run one at a time.
  void pages.open('topup-level', {}, { isDue: () => new Promise(() => undefined) });
  await settled();
  void pages.open('topup-success', {}, { kind: 'deed' });
  await vi.waitFor(() => expect(opened).toContain('topup-level'), { timeout: 4_000 });
  await goTo('tabs/home');
  expect(opened).toContain('topup-success');
});

it('covers nothing that a button of the last page has opened', async () => {
  const { opened, pages } = await begin();
  void pages.open('topup-success', {}, { kind: 'deed' });
  void pages.open('topup-level');
  await settled();
  // Neither the tabs nor the page below the result, so the result still counts as shown and
  // topup-level is held back.
  await goTo('my-subscription-detail');
  expect(opened).toEqual(['topup-success']);
  await goTo('topup-success');
  await goTo('tabs/home');
  expect(opened).toEqual(['topup-success', 'topup-level']);
});

it('comes all the same when the guest taps elsewhere while it loads', async () => {
  const { opened, pages } = await begin();
  // A refused navigation leaves the turn in line and its promise unsettled, so that the next move
  // can open it.
  vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValueOnce(false);
  const isOpen = pages.open('topup-success', {}, { kind: 'deed' });
  await settled();
  expect(opened).toEqual([]);
  await goTo('transfer-receive');
  expect([await isOpen, opened]).toEqual([true, ['topup-success']]);
});
