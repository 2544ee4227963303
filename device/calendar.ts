import {
  createCalendarAsync,
  createEventAsync,
  deleteCalendarAsync,
  deleteEventAsync,
  EntityTypes,
  type Event,
  getCalendarPermissionsAsync,
  getCalendarsAsync,
  getDefaultCalendarAsync,
  getEventAsync,
  getEventsAsync,
  type PermissionResponse,
  requestCalendarPermissionsAsync,
} from 'expo-calendar/legacy';
import { toAsciiDigits } from './asciiDigits';
import type { CalendarPermission, DeviceCalendar } from './calendar.types';
import { system } from './system';

function permissionOf({ status, canAskAgain }: PermissionResponse): CalendarPermission {
  if (status === 'granted') return 'authorized';
  if (status !== 'denied') return 'undetermined';
  return canAskAgain ? 'denied' : 'restricted';
}

/** An Android phone set to Marathi or Bangla, for example, writes these times with the digits of that language. */
const isoTime = (time: string | Date) => new Date(typeof time === 'string' ? toAsciiDigits(time) : time).toISOString();

const eventOf = ({ id, title, notes, startDate, endDate, location }: Event) => ({
  id,
  title,
  description: notes,
  startDate: isoTime(startDate),
  endDate: isoTime(endDate),
  location: location ?? undefined,
});

export const deviceCalendar: DeviceCalendar = {
  readPermission: async () => permissionOf(await getCalendarPermissionsAsync()),
  requestPermission: async () => permissionOf(await requestCalendarPermissionsAsync()),
  async findCalendars() {
    const calendars = await getCalendarsAsync(EntityTypes.EVENT);
    return calendars.map(({ id, source }) => ({ id, source: source.name }));
  },
  async createCalendar(details) {
    // On iOS a new calendar needs an account: use that of the default calendar.
    const defaultCalendar = system === 'ios' ? await getDefaultCalendarAsync() : undefined;
    const newCalendar = {
      ...details,
      // Without these two, Android does not show the calendar's events.
      isVisible: true,
      isSynced: true,
      source: { type: 'LOCAL', ...details.source },
      sourceId: defaultCalendar?.source.id,
    };
    // The cast is needed because the package declares enums for `accessLevel` and `entityType`, not their strings.
    const created = createCalendarAsync(newCalendar as object);
    // Some accounts accept no new calendars, such as those of mail services. Use the default calendar then.
    return defaultCalendar ? created.catch(() => defaultCalendar.id) : created;
  },
  removeCalendar: deleteCalendarAsync,
  findEvents: async (startDate, endDate, calendarIds) =>
    (await getEventsAsync(calendarIds, new Date(startDate), new Date(endDate))).map(eventOf),
  saveEvent: (calendarId, { description, startDate, endDate, ...event }, alarmMinutes) =>
    createEventAsync(calendarId, {
      ...event,
      notes: description,
      startDate: new Date(startDate),
      endDate: new Date(endDate),
      alarms: [{ relativeOffset: -alarmMinutes }],
    }),
  removeEvent: (id) => deleteEventAsync(id),
  findEventById: async (id) => eventOf(await getEventAsync(id)),
};
