/** Few players ever need it. */
export const loadCalendarService = () => import('./CalendarService');
