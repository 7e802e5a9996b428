import { Injectable } from '@angular/core';
import type { DataSnapshot, Database, Query, QueryConstraint, Unsubscribe } from 'firebase/database';
import { MonoTypeOperatorFunction, Observable, defer, firstValueFrom, map, switchMap, timeout } from 'rxjs';
import { firebaseConfig } from '../../../environments/environment';
import { soundNode } from '../records/sound-answer';
import { DatabasePath } from './database-path';

export interface Child<T> {
  key: string;
  value: T;
}

/** Which children of a node are meant; all of them when nothing is said. */
export interface Selection {
  /** Those whose field has this value; null means without the field. */
  where?: [field: string, value: string | number | boolean | null];
  first?: number;
  last?: number;
}

/** How long somebody waits for a value. A database without a network never answers. */
const patienceMs = 30_000;

/** For a list that is kept current: it fails when its first value does not come. */
export const beginsInTime = <T>(): MonoTypeOperatorFunction<T> => timeout({ first: patienceMs });

type Sdk = typeof import('firebase/database');

interface Client {
  sdk: Sdk;
  database: Database;
}

/** Written in place of a time, it becomes the server's, in milliseconds. */
export const serverTime = { '.sv': 'timestamp' } as const;

/**
 * The realtime database. Its streams give the present state first, then every change, and detach when
 * unsubscribed. The client library arrives with the first use.
 */
@Injectable({ providedIn: 'root' })
export class RealtimeDatabase {
  private client?: Promise<Client>;
  private isAway = false;
  /** How many wait for an answer of another phone. */
  private waiting = 0;

  /** The value at a path, null while there is none. */
  value<T>(path: DatabasePath): Observable<T | null> {
    return this.snapshots(path).pipe(map((snapshot) => childOf<T | null>(snapshot).value));
  }

  /** The children of a path in the database's order. */
  children<T>(path: DatabasePath, selection?: Selection): Observable<Child<T>[]> {
    return this.listen((client, next, fail) =>
      client.sdk.onValue(at(client, path, selection), (snapshot) => next(childrenOf(snapshot)), fail),
    );
  }

  /** Single children as they come, change or go; those already there count as added. */
  childEvents<T>(
    path: DatabasePath,
    event: 'added' | 'changed' | 'removed',
    selection?: Selection,
  ): Observable<Child<T>> {
    return this.listen((client, next, fail) => {
      const { onChildAdded, onChildChanged, onChildRemoved } = client.sdk;
      const on = { added: onChildAdded, changed: onChildChanged, removed: onChildRemoved }[event];
      return on(at(client, path, selection), (snapshot) => next(childOf(snapshot)), fail);
    });
  }

  /** How far the server's clock is ahead of the phone's, in milliseconds. */
  clockLead(): Observable<number> {
    return this.value<number>('.info/serverTimeOffset' as DatabasePath).pipe(map((lead) => lead ?? 0));
  }

  /** The present value. Rejects when none comes in time; what nobody waits for is better the first of `value`. */
  get<T>(path: DatabasePath): Promise<T | null> {
    return firstValueFrom(this.value<T>(path).pipe(timeout(patienceMs)));
  }

  /** The same as it is stored, for whoever will put it back. */
  getStored(path: DatabasePath): Promise<unknown> {
    return firstValueFrom(this.snapshots(path).pipe(timeout(patienceMs))).then((snapshot) => snapshot.val());
  }

  getChildren<T>(path: DatabasePath, selection?: Selection): Promise<Child<T>[]> {
    return firstValueFrom(this.children<T>(path, selection).pipe(timeout(patienceMs)));
  }

  async set(path: DatabasePath, value: unknown): Promise<void> {
    const { sdk, database } = await this.connect();
    await sdk.set(sdk.ref(database, path), value);
  }

  /** Writes the given fields and leaves the others. */
  async update(path: DatabasePath, fields: object): Promise<void> {
    const { sdk, database } = await this.connect();
    await sdk.update(sdk.ref(database, path), fields);
  }

  /** Adds a child and resolves with its key; keys follow the order of time. */
  async push(path: DatabasePath, value: unknown): Promise<string> {
    const { sdk, database } = await this.connect();
    const child = sdk.push(sdk.ref(database, path));
    await sdk.set(child, value);
    return child.key as string;
  }

  async remove(path: DatabasePath): Promise<void> {
    const { sdk, database } = await this.connect();
    await sdk.remove(sdk.ref(database, path));
  }

  /** Has the server remove a node once this phone is gone. */
  async removeOnDisconnect(path: DatabasePath): Promise<void> {
    const { sdk, database } = await this.connect();
    await sdk.onDisconnect(sdk.ref(database, path)).remove();
  }

  /** Changes a value that others change too. `change` may run several times; undefined leaves the value. */
  async transaction<T>(
    path: DatabasePath,
    change: (value: T | null) => T | null | undefined,
  ): Promise<{ committed: boolean; value: T | null }> {
    const { sdk, database } = await this.connect();
    const { committed, snapshot } = await sdk.runTransaction(sdk.ref(database, path), change);
    return { committed, value: snapshot.val() };
  }

  /** The app is out of sight. */
  goOffline(): void {
    this.isAway = true;
    this.connectOrRest();
  }

  goOnline(): void {
    this.isAway = false;
    this.connectOrRest();
  }

  /** Until the returned function is called, others see this phone as there, also while its app is out of sight. */
  stayOnline(): () => void {
    this.waiting++;
    return () => {
      this.waiting--;
      this.connectOrRest();
    };
  }

  private connectOrRest(): void {
    void this.client?.then(({ sdk, database }) =>
      this.isAway && !this.waiting ? sdk.goOffline(database) : sdk.goOnline(database),
    );
  }

  private snapshots(path: DatabasePath): Observable<DataSnapshot> {
    return this.listen((client, next, fail) => client.sdk.onValue(at(client, path), next, fail));
  }

  private listen<T>(
    attach: (client: Client, next: (value: T) => void, fail: (error: Error) => void) => Unsubscribe,
  ): Observable<T> {
    return defer(() => this.connect()).pipe(
      switchMap(
        (client) =>
          new Observable<T>((observer) =>
            attach(
              client,
              (value) => observer.next(value),
              (error) => observer.error(error),
            ),
          ),
      ),
    );
  }

  private connect(): Promise<Client> {
    this.client ??= this.start().catch((error) => {
      this.client = undefined;
      throw error;
    });
    return this.client;
  }

  private async start(): Promise<Client> {
    const [{ initializeApp }, sdk] = await Promise.all([import('firebase/app'), import('firebase/database')]);
    // The fallback would run scripts that the database host sends.
    sdk.forceWebSockets();
    const database = sdk.getDatabase(initializeApp(firebaseConfig));
    if (this.isAway) sdk.goOffline(database);
    return { sdk, database };
  }
}

function at({ sdk, database }: Client, path: DatabasePath, { where, first, last }: Selection = {}): Query {
  const constraints: QueryConstraint[] = [];
  if (where) constraints.push(sdk.orderByChild(where[0]), sdk.equalTo(where[1]));
  if (first) constraints.push(sdk.limitToFirst(first));
  if (last) constraints.push(sdk.limitToLast(last));
  return sdk.query(sdk.ref(database, path), ...constraints);
}

function childOf<T>(snapshot: DataSnapshot): Child<T> {
  return { key: snapshot.key as string, value: soundNode(snapshot.val(), snapshot.key) as T };
}

function childrenOf<T>(snapshot: DataSnapshot): Child<T>[] {
  const children: Child<T>[] = [];
  snapshot.forEach((child) => void children.push(childOf(child)));
  return children;
}
