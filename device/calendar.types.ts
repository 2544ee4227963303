export type CalendarPermission = 'authorized' | 'restricted' | 'denied' | 'undetermined';

/** An app's own calendar among the phone's. */
export interface CalendarDetails {
  title: string;
  name: string;
  ownerAccount: string;
  accessLevel: 'owner';
  color: string;
  source: { name: string; isLocalAccount: boolean };
  entityType: 'event';
}

/** Times are texts as `Date.toISOString` writes them. */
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
  /** Asks the user, unless the answer is known. */
  requestPermission(): Promise<CalendarPermission>;
  /** Each with the name of its account. */
  findCalendars(): Promise<{ id: string; source: string }[]>;
  /** Answers its id, or that of the player's usual one where an iPhone makes none: nothing may remove that. */
  createCalendar(details: CalendarDetails): Promise<string>;
  removeCalendar(id: string): Promise<void>;
  findEvents(startDate: string, endDate: string, calendarIds: string[]): Promise<(CalendarEvent & { id: string })[]>;
  /** The phone reminds the user so many minutes before. Answers the event's id. */
  saveEvent(calendarId: string, event: CalendarEvent, alarmMinutes: number): Promise<string>;
  removeEvent(id: string): Promise<void>;
  findEventById(id: string): Promise<(CalendarEvent & { id: string }) | undefined>;
}
