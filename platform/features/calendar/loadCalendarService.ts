/** Loads the functions that add reminders to the phone's calendar. Only on demand, because few players need them. */
export const loadCalendarService = () => import('./CalendarService');
