import type { CalendarEvent, DeviceCalendar } from './calendar.types';
import { saveForUser } from './downloads';
import { icsFile } from './icsFile';
import { newId } from './ids';
import { createStore, preferences } from './storage';

interface StoredData {
  calendars: { id: string; source: string }[];
  events: (CalendarEvent & { id: string; calendarId: string; userId: string | null })[];
}

const store = createStore('calendar');
const KEY = 'kept';

async function readData(): Promise<StoredData> {
  const text = await store.get(KEY);
  return text ? JSON.parse(text) : { calendars: [], events: [] };
}

/** Players who share a browser each have their own reminders. The platform stores the id of the signed-in one. */
const currentUserId = () => preferences.get('USER_ID');

async function updateData(change: (data: StoredData) => StoredData) {
  await store.set(KEY, JSON.stringify(change(await readData())));
}

/** Browsers have no calendar: the app stores its own, and also saves each event as a file for the user's calendar. */
export const deviceCalendar: DeviceCalendar = {
  readPermission: async () => 'authorized',
  requestPermission: async () => 'authorized',
  findCalendars: async () => (await readData()).calendars,
  async createCalendar({ source }) {
    const id = newId();
    await updateData((data) => ({ ...data, calendars: [...data.calendars, { id, source: source.name }] }));
    return id;
  },
  removeCalendar: (id) =>
    updateData(({ calendars, events }) => ({
      calendars: calendars.filter((calendar) => calendar.id !== id),
      events: events.filter(({ calendarId }) => calendarId !== id),
    })),
  async findEvents(startDate, endDate, calendarIds) {
    const userId = await currentUserId();
    return (await readData()).events.filter(
      (event) =>
        event.userId === userId &&
        calendarIds.includes(event.calendarId) &&
        event.startDate <= endDate &&
        event.endDate >= startDate,
    );
  },
  async saveEvent(calendarId, event, alarmMinutes) {
    const id = newId();
    const userId = await currentUserId();
    await updateData((data) => ({ ...data, events: [...data.events, { ...event, id, calendarId, userId }] }));
    await saveForUser({
      name: 'reminder.ics',
      content: new TextEncoder().encode(icsFile(id, event, alarmMinutes)),
      mimeType: 'text/calendar',
    });
    return id;
  },
  removeEvent: (id) => updateData((data) => ({ ...data, events: data.events.filter((event) => event.id !== id) })),
  findEventById: async (id) => (await readData()).events.find((event) => event.id === id),
};
