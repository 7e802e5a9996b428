/*
 * Lets a test set the scene at the outlets through control paths: the pace of the night, the
 * content of a queue and how people answer. Each handler reads the backend from `present` when it
 * is called, so an order applies to the world of that moment. Unknown outlets and people end in a
 * 404.
 */
import type { Present } from '../backend.ts';
import { Refusal } from '../http/answer.ts';
import type { Decision } from '../world/people/answers.ts';
import type { Outlet } from '../world/house/outlets.ts';
import type { Person } from '../world/people/people.ts';
import type { SlotKind } from '../world/stage/slot-kinds.ts';
import { songsOf } from '../world/songs/shelves.ts';
import type { On } from './paths.ts';

interface Filling {
  kind?: SlotKind;
  /** By uid; nobody leaves the slot open. */
  singers?: string[];
  /**
   * The path of a song; when left out, the slot's position picks one from the songs of the
   * outlet's country.
   */
  song?: string;
}

/** Orders for the evening at the outlets: how fast it goes by, who queues, who answers. */
export function addVisitPaths(on: On, present: Present): void {
  on<{ still?: boolean; speed?: number; next?: string }>('POST', '/night', ({ still, speed, next }) => {
    const { night } = present.backend;
    if (still) night.stop();
    // Compared with false, since leaving `still` out must neither stop nor start the night.
    if (still === false) night.start();
    night.speed = speed ?? night.speed;
    if (next) night.stage(outlet(next)).finish();
  });

  on<{ outlet: string; slots: Filling[] }>('POST', '/queue', (body) => {
    const { world, queues, bookings } = present.backend;
    const place = outlet(body.outlet);
    // Clears the queue first, so that afterwards it consists of the given slots, whose keys are
    // returned in the same order.
    for (const { key } of queues.of(place)) queues.remove(place, key);
    const keys = body.slots.map(({ kind = 'song', singers = [], song }, index) => {
      const path = song ?? songsOf(place.country, world.songs)[index].path_display;
      // A slot without singers gets no song, even when one is named.
      const booked = singers.length ? bookings.songAt(path) : undefined;
      return queues.add(place, { kind, singers: singers.map(person), song: booked }).key;
    });
    return { keys };
  });

  on<{ answer?: Decision; after?: number }>('POST', '/answers', (order) => {
    // Replaces the former order entirely; fields left out are not carried over.
    present.backend.answers.order = order;
  });

  function outlet(name: string): Outlet {
    return present.backend.world.outlet(name) ?? missing(name);
  }

  function person(uid: string): Person {
    return present.backend.world.people.whoever(uid) ?? missing(uid);
  }
}

/**
 * Returning `never` lets `??` narrow the lookups above to a value that exists.
 */
function missing(name: string): never {
  throw new Refusal(404, { message: `There is no ${name}.` });
}
