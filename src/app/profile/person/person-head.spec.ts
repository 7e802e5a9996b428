/*
 * Renders the head with a text above the length limit and no links, then checks that the button
 * opens the text and that no row of links appears.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { PersonHead } from './person-head';

it('a long text about somebody can be read to its end, also of those who link to nothing', async () => {
  TestBed.configureTestingModule({ providers: [appProviders] });
  const head = TestBed.createComponent(PersonHead);
  head.componentRef.setInput('person', {
    name: 'Mei',
    verified: false,
    emblems: [],
    ornaments: [],
    about: 'I sing whatever the others ask for, and then some.',
    counts: { fans: 0, following: 0, contributed: 0, received: 0 },
  });
  await head.whenStable();
  const host: HTMLElement = head.nativeElement;
  const isCut = () => host.querySelector('.about')!.classList.contains('two-lines');
  expect(isCut()).toBe(true);
  // `.link` is the button for more or less; `.links`, checked below, is the row of networks.
  host.querySelector<HTMLButtonElement>('.link')!.click();
  await head.whenStable();
  expect([isCut(), host.querySelector('.links')]).toEqual([false, null]);
});
