import { Observable, filter, map } from 'rxjs';
import { isRecord } from '../records/sound-records';
import { RawSocket } from './raw-socket';

/** The records of one kind that the backend pushes from now on. */
export const newsOf = <T extends object>(
  { newFrames }: Pick<RawSocket, 'newFrames'>,
  kind: string,
): Observable<T> =>
  newFrames.pipe(
    filter(({ action }) => action === kind),
    map(({ data }) => data),
    filter(isRecord<T>),
  );
