import { NativeModules } from 'react-native';

interface NotificationChannels {
  /** Changes nothing about one that exists. */
  create(id: string, name: string, description: string, importance: number, showBadge: boolean): void;
}

/** What Android's users can mute one by one, where the host app brings the module along. */
export const notificationChannels: NotificationChannels = {
  create: (...channel) =>
    (NativeModules.NotificationChannelsModule as NotificationChannels | undefined)?.create(...channel),
};
