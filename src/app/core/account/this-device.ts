/*
 * The uuid falls back to the device's own id only when it is null or undefined, while an empty
 * name, model, platform or system also becomes "Unknown".
 */
import { deviceId, deviceInfo } from '../../device/device-info';
import { DeviceRecord } from './sso.service';

const unknown = 'Unknown';

/** This phone, as the account service keeps it. */
export async function thisDevice(uuid?: string): Promise<DeviceRecord> {
  const { name, model, platform, operatingSystem: os } = await deviceInfo();
  return {
    uuid: uuid ?? (await deviceId()),
    name: name || unknown,
    model: model || unknown,
    platform: platform || unknown,
    os: os || unknown,
  };
}
