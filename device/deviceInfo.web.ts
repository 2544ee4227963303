import Constants from 'expo-constants';
import type { DeviceInfo } from './deviceInfo.types';
import { newId } from './ids';
import { installedVersions } from './installedVersions';
import { preferences } from './storage';
import { versionSeries } from './versionSeries';

const packageId: string = Constants.expoConfig?.extra?.packageId ?? '';

/** Ends with the build's date: that of the page's file, as the configuration may be cached from an earlier build. */
function versionName(): string {
  const simulatedVersion = installedVersions()[packageId];
  if (simulatedVersion) return simulatedVersion;
  // The format is "01/31/2026 18:30:00".
  const [month, day, year = ''] = document.lastModified.split(/[/ ]/);
  return `${versionSeries}.${year.slice(2)}${month}${day}`;
}

/** Describes a recent Android phone, because servers treat the browser app like the Android app. */
function readDeviceInfo(): DeviceInfo {
  const config = Constants.expoConfig;
  return {
    appName: config?.name ?? '',
    packageId,
    versionName: versionName(),
    buildNumber: '1',
    osName: 'Android',
    osVersion: '14',
    apiLevel: 34,
    manufacturer: '',
    model: 'Browser',
    deviceName: 'Browser',
    totalMemoryBytes: ((navigator as { deviceMemory?: number }).deviceMemory ?? 4) * 2 ** 30,
  };
}

let info: DeviceInfo | undefined;

/** Cached, because every request sends some of it. */
export function deviceInfo(): DeviceInfo {
  info ??= readDeviceInfo();
  return info;
}

export const userAgent = async (): Promise<string> => navigator.userAgent;

/** Returns a number from 0 to 1. A browser that does not report the level counts as full. */
export async function batteryLevel(): Promise<number> {
  const { getBattery } = navigator as { getBattery?: () => Promise<{ level: number }> };
  if (!getBattery) return 1;
  const battery = await getBattery.call(navigator).catch(() => ({ level: 1 }));
  return battery.level;
}

let cachedId: Promise<string> | undefined;

async function readOrCreateId(): Promise<string> {
  const storedId = await preferences.get('deviceId');
  if (storedId) return storedId;
  const newDeviceId = newId();
  // If storage is full, the id lasts until the page is closed. Without any id, no battle could be requested.
  await preferences.set('deviceId', newDeviceId).catch(() => {});
  return newDeviceId;
}

export function deviceId(): Promise<string> {
  cachedId ??= readOrCreateId();
  return cachedId;
}
