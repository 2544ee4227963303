/** Loaded on demand, because few players need it. */
export const loadCalendarService = () => import('./CalendarService');
