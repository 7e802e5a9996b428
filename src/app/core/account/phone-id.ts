import { deviceId } from '../../device/device-info';
import { storedText } from '../../device/storage';
import { readSecure, writeSecure } from '../../device/secure-storage';

const secureKey = 'persistent_uuid';

/** The id under which the services know this phone. */
export const storedPhoneId = storedText('KR_DEVICE_ID');

/**
 * The id under which the services know this phone. It outlives a reinstall where the phone allows it, and
 * stands in `KR_DEVICE_ID` from then on. Rejects when the phone names none.
 */
export async function phoneId(): Promise<string> {
  const id = (await readSecure(secureKey).catch(() => null)) || (await newId());
  storedPhoneId.write(id);
  return id;
}

async function newId(): Promise<string> {
  const id = await deviceId();
  await writeSecure(secureKey, id).catch(() =>
    console.warn('The id of this phone will not outlive the app.'),
  );
  return id;
}
