import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerLazyDialog } from '@/platform/ui/popups/registerLazyDialog';
import type { CalendarDetails, CalendarFailure } from './CalendarService';

declare global {
  interface PlatformDialogs {
    CALENDAR_EVENT_REMINDER: {
      /** In milliseconds, as a number or a string. */
      starttime: number | string;
      endtime: number | string;
      title?: string;
      /** The description of the calendar event. */
      tag?: string;
      /** The link that the event opens. Together with the times it identifies the event. */
      deepLink: string;
      /** The text of the dialog. */
      descText: string;
      buttonTitle: string;
      /** Details of the app's own calendar, in case it has to be created. */
      calendarParams?: CalendarDetails;
      callback: (result: { success: true; savedCalendarEventId: string } | CalendarFailure) => void;
    };
  }
}

registerLazyDialog(
  platformDialogs,
  'CALENDAR_EVENT_REMINDER',
  async () => (await import('./CalendarEventReminder')).CalendarEventReminder,
);
