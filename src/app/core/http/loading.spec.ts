/*
 * Drives `loading` through failure, retry and change of subject with requests that are answered by
 * hand. Each try of the deferred request adds a Subject to `answers`, so its length counts the
 * tries and `answer` completes the newest one. The tests share `about` and `list`, which are set
 * up again before each of them.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EMPTY, Observable, Subject, defer } from 'rxjs';
import { Loading, loading } from './loading';

describe('what a page loads', () => {
  const about = signal<string | undefined>('A');
  let answers: Subject<string | null>[];
  let list: Loading<string | null>;

  const load = (answer: () => Observable<string | null>, staysCurrent = false) => {
    list = TestBed.runInInjectionContext(() =>
      loading<string | null, string>(answer, about, { staysCurrent }),
    );
    // The subject reaches `loading` through an effect, so nothing is asked before this tick.
    TestBed.tick();
  };
  const answer = (value: string | null) => {
    answers.at(-1)!.next(value);
    answers.at(-1)!.complete();
  };
  const seen = () => [list.state(), list.value()];

  beforeEach(() => {
    answers = [];
    about.set('A');
    // `push` returns the new length, so one less is the index of the Subject just added.
    load(() => defer(() => answers[answers.push(new Subject()) - 1]));
  });

  it('says that it failed, and loads by itself when the network is back', () => {
    expect(seen()).toEqual(['loading', undefined]);
    answers[0].error(new Error('Lost.'));
    expect(seen()).toEqual(['failed', undefined]);
    window.dispatchEvent(new Event('online'));
    expect(seen()).toEqual(['loading', undefined]);
    answer('Moon');
    window.dispatchEvent(new Event('online'));
    expect([seen(), answers.length]).toEqual([['there', 'Moon'], 2]);
  });

  it('keeps what it has when the next try fails', () => {
    answer('Moon');
    list.again();
    // The error sets `failed`, but `state` looks first at whether a value is there.
    answers[1].error(new Error('Lost.'));
    expect(seen()).toEqual(['there', 'Moon']);
  });

  it('begins anew with another subject, and waits while there is none', () => {
    answers[0].error(new Error('Lost.'));
    about.set(undefined);
    TestBed.tick();
    // Clearing the subject also clears the failure, and the count stays at 1.
    expect([seen(), answers.length]).toEqual([['loading', undefined], 1]);
    about.set('B');
    TestBed.tick();
    answer(null);
    expect(seen()).toEqual(['there', null]);
  });

  it('is asked for again after a sleep when it failed, or where it stays current', () => {
    vi.useFakeTimers();
    const wake = () => {
      document.dispatchEvent(new Event('visibilitychange'));
      vi.advanceTimersByTime(1000);
    };
    wake();
    expect(answers).toHaveLength(1);
    answers[0].error(new Error('Lost.'));
    wake();
    answer('Moon');
    wake();
    expect([seen(), answers.length]).toEqual([['there', 'Moon'], 2]);

    load(() => defer(() => answers[answers.push(new Subject()) - 1]), true);
    answer('Moon');
    wake();
    // The first list left 2 entries; the new one adds its first request and the one after waking,
    // which makes 4.
    expect([seen(), answers.length]).toEqual([['there', 'Moon'], 4]);
    answer('Sun');
    expect(seen()).toEqual(['there', 'Sun']);
    vi.useRealTimers();
  });

  it('has failed, too, when no answer counts', () => {
    // Completing without a value becomes an error through `throwIfEmpty`.
    load(() => EMPTY);
    expect(list.state()).toBe('failed');
  });
});
