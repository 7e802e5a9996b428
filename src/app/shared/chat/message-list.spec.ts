/*
 * Runs `MessageList` with a real `Timeline` inside a small host page, while each test decides what
 * the backend would answer. Layout is simulated: the scroller gets made-up heights, and the tests
 * set `scrollTop` and send scroll events themselves. That drives the list's own logic for asking
 * for older pages and for counting unseen messages.
 */
import { Component, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, of } from 'rxjs';
import { appProviders } from '../../../testing/app-providers';
import { MessageList } from './message-list';
import { MessageRow } from './message-row';
import { ChatRecord, Page, Timeline } from './timeline';

interface Text extends ChatRecord {
  id: number;
}

/**
 * Ids are given newest first, as a page brings them; the date grows with the id, so id 3 is
 * written at 3000 ms.
 */
const latest = (type: string, ...ids: number[]): Page<Text> => ({
  messages: ids.map((id) => ({ id, type, date: id * 1000, sendby: 'mei', msg: type })),
  isLast: false,
});
/**
 * A page of one message that ends the conversation, so nothing older is asked for after it.
 */
const last = (id: number) => ({ ...latest('text', id), isLast: true });
/**
 * Each test sets this before it enters, and may replace it midway.
 */
let load: (offset: number) => Observable<Page<Text>>;

@Component({
  imports: [MessageList, MessageRow],
  template: `
    <app-message-list follows="never">
      <ng-template [messageOf]="timeline" let-entry>{{ entry.message.id }}</ng-template>
    </app-message-list>
  `,
})
class Room {
  readonly list = viewChild.required(MessageList);
  readonly timeline = new Timeline<Text>({
    id: 'id',
    // Looks up `load` at every call; handing over the variable itself would fix the answer the
    // timeline was built with.
    load: (offset) => load(offset),
    shows: ({ type }) => type === 'text',
  });
}

describe('the list of messages', () => {
  async function enter() {
    TestBed.configureTestingModule({ providers: appProviders });
    const fixture = TestBed.createComponent(Room);
    const scroller: HTMLElement = fixture.nativeElement.querySelector('.scroller');
    // Every row adds 5000 px beyond the 500 in view, so with two rows the scroll height is 10500
    // and `scrollTop` ends at 10000.
    const hidden = () => 5000 * scroller.querySelectorAll('li').length;
    // The list does nothing on scrolling while `clientHeight` is 0, so these sizes must be in
    // place before the timeline opens.
    Object.defineProperties(scroller, {
      clientHeight: { value: 500 },
      scrollHeight: { get: () => 500 + hidden() },
      scrollTo: { value: ({ top }: ScrollToOptions) => (scroller.scrollTop = Math.min(top!, hidden())) },
    });
    await fixture.componentInstance.timeline.open();
    await fixture.whenStable();
    const shown = () => [...scroller.querySelectorAll('li')].map((row) => row.textContent?.trim());
    return { fixture, scroller, shown, timeline: fixture.componentInstance.timeline };
  }

  it('goes on to older ones when the latest page has nothing to show', async () => {
    // Offset 0 brings two scores, which `shows` keeps out; any other offset brings the text with
    // id 1.
    load = (offset) => of(offset ? last(1) : latest('score', 3, 2));
    const { fixture, shown } = await enter();
    await vi.waitFor(async () => {
      await fixture.whenStable();
      expect(shown()).toEqual(['1']);
    });
  });

  it('begins anew after a long sleep, whatever had not been seen by then', async () => {
    load = () => of(latest('text', 2, 1));
    const { fixture, scroller, shown, timeline } = await enter();
    // Puts every row below the view: its top of 900 lies beyond the limit of 600 - 50 = 550, so a
    // new message stays unseen.
    vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue({
      top: 900,
      bottom: 600,
    } as DOMRect);
    scroller.scrollTop = 2000;
    scroller.dispatchEvent(new Event('scroll'));
    // Scrolling up takes the list off its end, yet 1000 is still above 150, 0.3 of the height, so
    // no older page is asked for.
    scroller.scrollTop = 1000;
    scroller.dispatchEvent(new Event('scroll'));
    timeline.receive({ id: 3, type: 'text', date: 3000, msg: 'text' });
    await fixture.whenStable();
    expect(fixture.nativeElement.querySelector('.jump b').textContent).toBe('1');

    // Nothing of the new page overlaps with messages 1 to 3, so the old rows must give way instead
    // of being joined to it.
    load = (offset) => of(offset ? last(38) : latest('text', 40, 39));
    window.dispatchEvent(new Event('online'));
    await vi.waitFor(() => expect(timeline.entries()).toHaveLength(2));
    await fixture.whenStable();
    // At the top the list asks for older messages, which adds 38 before 39 and 40.
    scroller.scrollTop = 0;
    scroller.dispatchEvent(new Event('scroll'));
    await vi.waitFor(async () => {
      await fixture.whenStable();
      expect(shown()).toEqual(['38', '39', '40']);
    });
    vi.restoreAllMocks();
  });
});
