import { onPhone } from './platform';

export interface Position {
  latitude: number;
  longitude: number;
}

export interface Whereabouts {
  position: Position;
  /** Its two-letter code; undefined at sea. */
  country?: string;
}

/** Asks the guest for the position ahead of the first reading. A browser asks at the reading itself. */
export const askForLocation = () =>
  onPhone(async () => {
    const { Geolocation } = await import('@capacitor/geolocation');
    await Geolocation.requestPermissions();
  });

/** Reads the position once. Rejects when the guest or the device does not give it. */
async function currentPosition(): Promise<Position> {
  const { Geolocation } = await import('@capacitor/geolocation');
  const { coords } = await Geolocation.getCurrentPosition();
  return { latitude: coords.latitude, longitude: coords.longitude };
}

/** As `currentPosition`, with the country there. */
export async function currentPlace(): Promise<Whereabouts> {
  const position = await currentPosition();
  return { position, country: await countryAt(position).catch(() => undefined) };
}

/** The two-letter code of the country or territory at a position, without asking a server; rejects at sea. */
export async function countryAt({ latitude, longitude }: Position): Promise<string> {
  // The borders are heavy: whoever gives no position does without them.
  const { iso1A2Code } = await import('@rapideditor/country-coder');
  // Hong Kong and Macau have outlets of their own.
  const code = iso1A2Code([longitude, latitude], { level: 'territory' });
  if (!code) throw new Error('No country at this position.');
  return code;
}
