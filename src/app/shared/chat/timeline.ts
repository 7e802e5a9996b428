import { Signal, signal } from '@angular/core';
import { Observable, firstValueFrom } from 'rxjs';
import { isRefusal, loggable } from '../../core/http/api-reply';
import { Outcome } from '../../core/http/backend';
import { LoadingState } from '../../core/http/loading';
import { missedInView } from '../../core/missed';
import { soundRecords } from '../../core/records/sound-records';
import { sameId } from '../../core/session/session-store';

/** What every kind of message has. */
export interface ChatRecord {
  date: number;
  sendby?: string;
  type?: string;
  msg?: unknown;
}

/** What has become of a message: an own one is on its way first. */
export type Delivery = 'sending' | 'sent' | 'failed';

/** A message in its place in a conversation. */
export interface Entry<M> {
  /** Stays the same when the backend's record takes the place of the guest's own copy. */
  readonly key: number;
  readonly message: M;
  readonly delivery: Delivery;
  /** The guest has sent it from here, since the page was opened. */
  readonly isOwn: boolean;
  /** Sends it once more, where no answer came. */
  readonly again?: () => void;
}

export interface Page<M> {
  messages: M[];
  /** Nothing older is left. */
  isLast: boolean;
}

export interface Source<M> {
  /** The field that names a message. An own one lacks it until the backend has given it. */
  id: keyof M;
  /** One page of the past: so many messages have come before it, in so many pages. */
  load?(offset: number, page: number): Observable<Page<M>>;
  /** Which messages of the past are shown; all, if nothing is said. */
  shows?(message: M): boolean;
}

/** What came from outside: whatever is no message is left out, and one without a readable date is of now. */
const sound = <M extends ChatRecord>(messages: M[]): M[] =>
  soundRecords<M>(messages).map((message) =>
    isNaN(new Date(Number(message.date)).getTime()) ? { ...message, date: Date.now() } : message,
  );

/** A phone writes the time of a message, and the backend may store its own. */
const sameMessageMs = 60_000;

/**
 * The messages of one conversation, however they come: from the past page by page, live, or from the guest. Each
 * stands there once. Belongs to the page that makes it, and fetches by itself what a sleeping phone has missed.
 */
export class Timeline<M extends ChatRecord> {
  private readonly list = signal<readonly Entry<M>[]>([]);
  /** Oldest first. */
  readonly entries = this.list.asReadonly();
  private readonly progress = signal<LoadingState>('loading');
  /** How far the first page is. */
  readonly state: Signal<LoadingState> = this.progress.asReadonly();
  private readonly refused = signal(false);
  /** The backend knows no such conversation, or none of this guest's. */
  readonly isGone = this.refused.asReadonly();
  private readonly whole = signal(false);
  /** The conversation is there from its beginning on. */
  readonly isComplete = this.whole.asReadonly();

  private offset = 0;
  private page = 0;
  private nextKey = 0;
  private opening?: Promise<void>;
  private loading?: Promise<void>;

  constructor(private readonly source: Source<M>) {
    missedInView().subscribe(() => void this.refresh());
  }

  idOf(message: M): M[keyof M] {
    return message[this.source.id];
  }

  /** The first page, anew if need be. */
  open(): Promise<void> {
    return (this.opening = this.begin());
  }

  private async begin(): Promise<void> {
    this.progress.set('loading');
    this.refused.set(false);
    this.offset = 0;
    this.page = 0;
    try {
      await this.loadPage();
      this.progress.set('there');
    } catch (error) {
      console.warn('A conversation did not load.', loggable(error));
      this.refused.set(isRefusal(error));
      this.progress.set('failed');
    }
  }

  /** The next older page that has something new; pages that overlap may have nothing. */
  older(): Promise<void> {
    if (this.progress() !== 'there' || this.whole()) return Promise.resolve();
    const load = async () => {
      let isStale = true;
      while (isStale && !this.whole()) isStale = await this.loadPage();
    };
    this.loading ??= load()
      .catch((error) => console.warn('Older messages did not load.', loggable(error)))
      .finally(() => (this.loading = undefined));
    return this.loading;
  }

  /** Puts in a message that has arrived; false when it was there already. */
  receive(message: M): boolean {
    const [fresh] = sound([message]).filter((one) => !this.recognise(one));
    if (fresh) this.append(fresh, 'sent', false);
    return !!fresh;
  }

  /** Whether the message is listed, as the backend's record or as the guest's own copy. It takes what is new. */
  recognise(message: M): boolean {
    const id = this.idOf(message);
    const isIt = (entry: Entry<M>) => id != null && sameId(this.idOf(entry.message), id);
    const listed = this.list().find(isIt) ?? this.copyOf(message);
    if (listed) this.replace({ ...listed, message: { ...listed.message, ...message }, delivery: 'sent' });
    return !!listed;
  }

  /** Shows what the guest sends at once, and what becomes of it. */
  async send<T extends object>(
    message: M,
    deliver: (message: M) => Promise<Outcome<T>>,
  ): Promise<Outcome<T>> {
    const key = this.append(message, 'sending', true);
    const outcome = await deliver(message);
    // It may have been stored all the same. The conversation knows.
    if (outcome.is === 'lost') await this.refresh();
    const entry = this.list().find((other) => other.key === key);
    if (entry?.delivery !== 'sending') return outcome;
    const isSent = outcome.is === 'accepted';
    const id = isSent ? (outcome.reply as { id?: unknown }).id : undefined;
    const sent = id == null ? entry.message : { ...entry.message, [this.source.id]: id };
    const again = () => {
      this.list.update((list) => list.filter((other) => other.key !== key));
      void this.send({ ...message, date: Date.now() }, deliver);
    };
    this.replace({
      ...entry,
      message: sent,
      delivery: isSent ? 'sent' : 'failed',
      ...(outcome.is === 'lost' && { again }),
    });
    return outcome;
  }

  /** Puts in what the guest has sent already. */
  add(message: M): void {
    this.append(message, 'sent', true);
  }

  /** Changes the messages that match. */
  change(matches: (message: M) => boolean, changes: Partial<M>): void {
    this.list.update((list) =>
      list.map((entry) =>
        matches(entry.message) ? { ...entry, message: { ...entry.message, ...changes } } : entry,
      ),
    );
  }

  /**
   * Fetches what has been missed, and what has become of the latest messages. After a long sleep the conversation begins
   * anew with its latest page.
   */
  async refresh(): Promise<void> {
    if (!this.source.load) return;
    if (this.progress() === 'failed') return this.open();
    if (this.progress() === 'loading') return this.opening;
    try {
      const latest = await firstValueFrom(this.source.load(0, 0));
      // An older page that is on its way belongs to the list as it stands now.
      await this.loading;
      // An answer that says nothing takes nothing away.
      if (!latest.messages.length) return;
      // One that nothing names cannot be found again: the list begins anew, or it would stand there twice.
      const isListed = (message: M) =>
        this.idOf(message) != null &&
        this.list().some((entry) => sameId(this.idOf(entry.message), this.idOf(message)));
      if (!latest.messages.some(isListed)) {
        this.list.update((list) => list.filter(({ delivery }) => delivery !== 'sent'));
        this.offset = latest.messages.length;
        this.page = 1;
        this.whole.set(latest.isLast);
      }
      this.merge(latest.messages);
    } catch (error) {
      console.warn('New messages did not load.', loggable(error));
    }
  }

  /** Resolves with whether all messages of the page were there already. */
  private async loadPage(): Promise<boolean> {
    if (!this.source.load) return false;
    const page = this.page;
    const { messages, isLast } = await firstValueFrom(this.source.load(this.offset, page));
    // One that did not come is asked for again.
    this.page = page + 1;
    this.offset += messages.length;
    const fresh = this.merge(messages);
    this.whole.set(isLast);
    return messages.length > 0 && !fresh;
  }

  private merge(messages: M[]): number {
    const { shows = () => true } = this.source;
    const fresh = sound(messages).filter((message) => shows(message) && !this.recognise(message));
    const entries = fresh.map((message) => this.entry(message, 'sent', false));
    if (entries.length)
      this.list.update((list) =>
        [...entries, ...list].sort((a, b) => Number(a.message.date) - Number(b.message.date)),
      );
    return entries.length;
  }

  /** The guest's own copy of a record: the one that is nearest in time. */
  private copyOf(record: M): Entry<M> | undefined {
    const distance = ({ message }: Entry<M>) => Math.abs(message.date - record.date);
    return this.list()
      .filter((entry) => {
        const { message, isOwn } = entry;
        const isOpen = isOwn && this.idOf(message) == null && message.sendby === record.sendby;
        const isAlike = message.type === record.type && (message.msg ?? '') === (record.msg ?? '');
        return isOpen && isAlike && distance(entry) <= sameMessageMs;
      })
      .sort((a, b) => distance(a) - distance(b))[0];
  }

  private append(message: M, delivery: Delivery, isOwn: boolean): number {
    const entry = this.entry(message, delivery, isOwn);
    this.list.update((list) => [...list, entry]);
    return entry.key;
  }

  private entry(message: M, delivery: Delivery, isOwn: boolean): Entry<M> {
    return { key: this.nextKey++, message, delivery, isOwn };
  }

  private replace(changed: Entry<M>): void {
    this.list.update((list) => list.map((entry) => (entry.key === changed.key ? changed : entry)));
  }
}
