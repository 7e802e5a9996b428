import { Position, countryAt, currentPosition } from '../../device/location';

export interface Place {
  position: Position;
  /** Its two-letter code; undefined at sea. */
  country?: string;
}

/** Where the phone is; undefined when the guest or the phone does not tell. */
export async function locate(): Promise<Place | undefined> {
  try {
    const position = await currentPosition();
    return { position, country: await countryAt(position).catch(() => undefined) };
  } catch {
    return undefined;
  }
}
