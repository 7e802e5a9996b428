import { deviceId, deviceInfo } from '../../device/device-info';
import { DeviceRecord } from './sso.service';

/** This phone, as the account service keeps it. */
export async function thisDevice(): Promise<DeviceRecord> {
  const [uuid, { name, model, platform, operatingSystem: os }] = await Promise.all([
    deviceId(),
    deviceInfo(),
  ]);
  return { uuid, name: name || 'Unknown', model, platform, os };
}
