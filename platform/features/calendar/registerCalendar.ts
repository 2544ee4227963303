import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { registerDialogLater } from '@/platform/ui/popups/registerDialogLater';
import type { CalendarDetails, CalendarFailure } from './CalendarService';

declare global {
  interface PlatformDialogs {
    CALENDAR_EVENT_REMINDER: {
      /** Milliseconds, also as a text. */
      starttime: number | string;
      endtime: number | string;
      title?: string;
      /** Describes the event. */
      tag?: string;
      /** Where the event leads. With its times it tells it from others. */
      deepLink: string;
      descText: string;
      buttonTitle: string;
      /** The app's own calendar, where it has none yet. */
      calendarParams?: CalendarDetails;
      callback: (result: { success: true; savedCalendarEventId: string } | CalendarFailure) => void;
    };
  }
}

registerDialogLater(
  platformDialogs,
  'CALENDAR_EVENT_REMINDER',
  async () => (await import('./CalendarEventReminder')).CalendarEventReminder,
);
