/** `denied`: the app may ask again. `restricted`: the user can only change it in the phone's settings. */
export type CalendarPermission = 'authorized' | 'restricted' | 'denied' | 'undetermined';

/** Describes the app's own calendar, which is created on the phone for reminders. */
export interface CalendarDetails {
  title: string;
  name: string;
  ownerAccount: string;
  accessLevel: 'owner';
  color: string;
  source: { name: string; isLocalAccount: boolean };
  entityType: 'event';
}

/** Times are strings in the format of `Date.toISOString`. */
export interface CalendarEvent {
  title: string;
  description?: string;
  startDate: string;
  endDate: string;
  location?: string;
}

/** The phone's calendars. Every call may fail. */
export interface DeviceCalendar {
  readPermission(): Promise<CalendarPermission>;
  /** Asks the user for permission, unless the answer is final. */
  requestPermission(): Promise<CalendarPermission>;
  /** Returns all calendars, each with the name of its account. */
  findCalendars(): Promise<{ id: string; source: string }[]>;
  /** Returns the calendar's id. If iOS cannot create one, it is the player's default calendar: never remove that. */
  createCalendar(details: CalendarDetails): Promise<string>;
  removeCalendar(id: string): Promise<void>;
  findEvents(startDate: string, endDate: string, calendarIds: string[]): Promise<(CalendarEvent & { id: string })[]>;
  /** Adds an event with a reminder `alarmMinutes` before it. Returns the event's id. */
  saveEvent(calendarId: string, event: CalendarEvent, alarmMinutes: number): Promise<string>;
  removeEvent(id: string): Promise<void>;
  findEventById(id: string): Promise<(CalendarEvent & { id: string }) | undefined>;
}
