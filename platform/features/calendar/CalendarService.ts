import { deviceCalendar } from '@/device/calendar';
import type { CalendarDetails, CalendarEvent, CalendarPermission } from '@/device/calendar.types';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { COLORS } from '@/platform/core/theme/COLORS';

// Saves reminders on the user's phone, in a calendar that the app creates there. First `getCalendarPermission` asks for
// access and creates the calendar, then `saveCalendarEvent` adds an event. No function throws: failures are results.

export type { CalendarDetails, CalendarPermission };

export const CALENDAR_ERRORS = {
  UNAUTHORIZED: 'unauthorized',
  CALENDAR_ERROR: 'the calendar of the phone has failed',
  CALENDAR_ID_ERROR: 'calendar id error',
  EVENT_ALREADY_EXISTS: 'event already exists',
} as const;
type CalendarError = (typeof CALENDAR_ERRORS)[keyof typeof CALENDAR_ERRORS];

export const CALENDAR_PERMISSION = {
  AUTHORIZED: 'authorized',
  RESTRICTED: 'restricted',
  DENIED: 'denied',
  UNDETERMINED: 'undetermined',
} as const satisfies Record<string, CalendarPermission>;

export interface CalendarFailure {
  success: false;
  errorType: CalendarError;
  /** The user's answer, if known. */
  permission?: CalendarPermission;
}
type Result<Value = object> = Promise<({ success: true } & Value) | CalendarFailure>;
type OnAccessAnswer = (answer: 'Allow' | 'Deny') => void;

const OWNER = 'Torvex';
const ALARM_MINUTES_BEFORE_START = 30;

/** Returns how many minutes before the start the phone rings: at the start itself if the usual time has passed. */
function alarmMinutesFor(start: string): number {
  const minutesLeft = (Date.parse(start) - Date.now()) / 60_000;
  return minutesLeft > 0 && minutesLeft <= ALARM_MINUTES_BEFORE_START ? 0 : ALARM_MINUTES_BEFORE_START;
}

const DEFAULT_DETAILS: CalendarDetails = {
  title: 'Reminders',
  name: OWNER,
  ownerAccount: OWNER,
  accessLevel: 'owner',
  color: COLORS.calendar,
  source: { name: OWNER, isLocalAccount: true },
  entityType: 'event',
};

const failure = (errorType: CalendarError): CalendarFailure => ({ success: false, errorType });

/** Turns exceptions into failure results. If the operation returns a failure, that becomes the result. */
async function attempt<Value extends object>(operation: () => Promise<Value | CalendarFailure>): Result<Value> {
  try {
    return { success: true, ...(await operation()) };
  } catch {
    return failure(CALENDAR_ERRORS.CALENDAR_ERROR);
  }
}

const isAuthorized = async () => (await deviceCalendar.readPermission()) === CALENDAR_PERMISSION.AUTHORIZED;

/** Whether the app's calendar still exists. The user may have deleted it. */
async function hasCalendar(): Promise<boolean> {
  const id = await AsyncStorageProvider.getCalendarId();
  return Boolean(id) && (await deviceCalendar.findCalendars()).some((calendar) => calendar.id === id);
}

export const checkCalendarPermission = () =>
  attempt(async () => ({ permission: await deviceCalendar.readPermission() }));

/** Makes sure that the app may use the phone's calendars, and that its own calendar exists. */
export async function getCalendarPermission(
  details = DEFAULT_DETAILS,
  onAccessAnswer?: OnAccessAnswer,
): Result<{ permission?: CalendarPermission; savedCalendarId?: string }> {
  const access = await attempt(async () => {
    if ((await isAuthorized()) && (await hasCalendar())) return {};
    const answer = await deviceCalendar.requestPermission();
    const permission = await deviceCalendar.readPermission();
    if (answer !== CALENDAR_PERMISSION.AUTHORIZED) return { ...failure(CALENDAR_ERRORS.UNAUTHORIZED), permission };
    return { permission };
  });
  if (!access.success) {
    onAccessAnswer?.('Deny');
    return access;
  }
  // No permission in the result means that there was nothing to ask or to create.
  if (!access.permission) return access;
  onAccessAnswer?.('Allow');
  const saved = await handleSaveCalendar(details);
  if (!saved.success) return { ...saved, permission: access.permission };
  await AsyncStorageProvider.setCalendarId(saved.savedCalendarId);
  return { ...access, savedCalendarId: saved.savedCalendarId };
}

/** Deletes the calendars of an account on the phone, for example those that earlier installations have left. */
export const deletePreviousTorvexCalendars = (sourceName = OWNER) =>
  attempt(async () => {
    const calendars = await deviceCalendar.findCalendars();
    for (const { id, source } of calendars) {
      if (source === sourceName) void deviceCalendar.removeCalendar(id).catch(() => {});
    }
    return {};
  });

/** Creates a new calendar for the app. Earlier ones are only removed if their account is `OWNER`. */
export const handleSaveCalendar = (details = DEFAULT_DETAILS) =>
  attempt(async () => {
    if (!(await isAuthorized())) return failure(CALENDAR_ERRORS.UNAUTHORIZED);
    const cleared = await deletePreviousTorvexCalendars();
    if (!cleared.success) return cleared;
    return { savedCalendarId: await deviceCalendar.createCalendar(details) };
  });

/** Returns the ID of the last event with the same start, end and location. */
async function findEqualEvent(startDate: string, endDate: string, location: string): Promise<string | undefined> {
  const calendarId = await AsyncStorageProvider.getCalendarId();
  const events = await deviceCalendar.findEvents(startDate, endDate, calendarId ? [calendarId] : []);
  return events.findLast(
    (event) => event.startDate === startDate && event.endDate === endDate && event.location === location,
  )?.id;
}

/** Whether the app's calendar contains the event. Times are in the format of `Date.toISOString`. */
export const checkEvent = (start: string, end: string, location: string) =>
  attempt(async () => {
    const savedCalendarEventId = await findEqualEvent(start, end, location);
    return { eventStatus: savedCalendarEventId !== undefined, savedCalendarEventId };
  });

/** `location` is the link that the event opens. Doesn't ask for access: call `getCalendarPermission` first. */
export const saveCalendarEvent = (title: string, description: string, start: string, end: string, location: string) =>
  attempt(async () => {
    if (!(await isAuthorized())) return failure(CALENDAR_ERRORS.UNAUTHORIZED);
    if (await findEqualEvent(start, end, location)) return failure(CALENDAR_ERRORS.EVENT_ALREADY_EXISTS);
    const calendarId = await AsyncStorageProvider.getCalendarId();
    if (!calendarId) return failure(CALENDAR_ERRORS.CALENDAR_ID_ERROR);
    const event: CalendarEvent = { title, description, startDate: start, endDate: end, location };
    return { savedCalendarEventId: await deviceCalendar.saveEvent(calendarId, event, alarmMinutesFor(start)) };
  });

async function withAccess<Value extends object>(details: CalendarDetails, call: () => Promise<Value>): Result<Value> {
  const access = await getCalendarPermission(details);
  return access.success ? attempt(call) : failure(access.errorType);
}

export const getCalendar = (details = DEFAULT_DETAILS) =>
  withAccess(details, async () => ({ calendars: await deviceCalendar.findCalendars() }));

export const removeCalendar = (calendarId: string, details = DEFAULT_DETAILS) =>
  withAccess(details, async () => {
    await deviceCalendar.removeCalendar(calendarId);
    return {};
  });

export const removeCalendarEvent = (eventId: string, details = DEFAULT_DETAILS) =>
  withAccess(details, async () => {
    await deviceCalendar.removeEvent(eventId);
    return {};
  });

export const getCalendarEventById = (eventId: string, details = DEFAULT_DETAILS) =>
  withAccess(details, async () => ({ savedCalendarEvent: await deviceCalendar.findEventById(eventId) }));

/** Asks for access to the calendar if necessary, and runs the action if it is granted. */
export async function handleCalendarRelatedEvent(
  details: CalendarDetails | undefined,
  onAccessAnswer: OnAccessAnswer | undefined,
  action: () => unknown,
): Result {
  const access = await getCalendarPermission(details, onAccessAnswer);
  if (!access.success) return failure(CALENDAR_ERRORS.UNAUTHORIZED);
  action();
  return { success: true };
}
