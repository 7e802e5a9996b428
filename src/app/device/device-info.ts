import { isNative } from './platform';
import { storedText } from './storage';

export interface DeviceInfo {
  /** What the owner calls the phone; not every phone tells. */
  name?: string;
  model: string;
  platform: string;
  operatingSystem: string;
}

/** Where the plugin keeps the id that it makes for a browser. */
const storedId = storedText('_capuid');

/** The platform's own id of this device; in a browser one that is made once and kept, which takes no plugin. */
export async function deviceId(): Promise<string> {
  if (!isNative()) {
    if (!storedId.read()) storedId.write(crypto.randomUUID());
    return storedId.read();
  }
  const { Device } = await import('@capacitor/device');
  return (await Device.getId()).identifier;
}

export async function deviceInfo(): Promise<DeviceInfo> {
  const { Device } = await import('@capacitor/device');
  return Device.getInfo();
}
