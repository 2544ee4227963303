import { getCalendarPermissionsAsync, requestCalendarPermissionsAsync } from 'expo-calendar';
import { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from 'expo-location';
import { PermissionsAndroid } from 'react-native';
import type { PermissionAnswer, PermissionName, Permissions } from './permissions.types';
import { system } from './system';

// Android asks before it shows notifications since API level 33; older phones grant at once.
const notifications = PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS;

const services = {
  location: { get: getForegroundPermissionsAsync, ask: requestForegroundPermissionsAsync },
  calendar: { get: getCalendarPermissionsAsync, ask: requestCalendarPermissionsAsync },
};

async function isGranted(name: PermissionName): Promise<boolean> {
  if (name === 'notifications') return system === 'ios' || PermissionsAndroid.check(notifications);
  return (await services[name].get()).granted;
}

async function request(name: PermissionName): Promise<PermissionAnswer> {
  if (name === 'notifications') return system === 'ios' ? 'granted' : PermissionsAndroid.request(notifications);
  const { granted, canAskAgain } = await services[name].ask();
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'never_ask_again';
}

export const permissions: Permissions = { isGranted, request };
