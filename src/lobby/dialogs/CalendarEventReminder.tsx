import { useState } from 'react';
import { type DialogProps, loadCalendarService, normalize, Sheet, showToastMessage } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { LOBBY } from '@/src/ui/texts/LOBBY';

/** Shows the toast after the dialog has closed. */
const TOAST_DELAY_MS = 1_000;

type CalendarService = Awaited<ReturnType<typeof loadCalendarService>>;
type SaveResult = Awaited<ReturnType<CalendarService['saveCalendarEvent']>>;

export interface ReminderInfo {
  /** The title of the calendar event. */
  title: string;
  /** The tournament's name. */
  tag: string;
  /** In rupees; 0 if the tournament is free. */
  entryValue: number;
  /** In epoch milliseconds. */
  startTime: number;
  endTime: number;
  /** The link that the event opens. Together with the times, it identifies the event. */
  deepLink: string;
  /** The calendar to create if the app has none yet. */
  calendarParams: Parameters<CalendarService['getCalendarPermission']>[0];
  /** Called with the result after an attempt to save the event, but not if the player denies access to the calendar. */
  callback: (result: SaveResult) => void;
}

/** Offers to add the opening of a tournament's registration to the phone's calendar. */
export function CalendarEventReminder({ data, onClose }: DialogProps<ReminderInfo>) {
  const { title, tag, entryValue, startTime, endTime, deepLink, calendarParams, callback } = data;
  const [isBusy, setIsBusy] = useState(false);
  const addToCalendar = async () => {
    setIsBusy(true);
    const CalendarService = await loadCalendarService();
    const access = await CalendarService.getCalendarPermission(calendarParams);
    if (!access.success) {
      setIsBusy(false);
      if (access.permission === 'restricted') {
        showToastMessage('Calendar Permission Denied! Enable Permission from Settings');
      }
      return;
    }
    const [start, end] = [startTime, endTime].map((time) => new Date(time).toISOString()) as [string, string];
    const result = await CalendarService.saveCalendarEvent(title, tag, start, end, deepLink);
    if (result.success) setTimeout(showToastMessage, TOAST_DELAY_MS, 'Saved in your Calendar');
    callback(result);
    onClose();
  };
  return (
    <Sheet
      picture={<Image source={lobbyImages.calendarReminder} width={normalize(70)} height={normalize(70)} />}
      title={`Add reminder to play Zave Quorvane's ${tag} ${entryValue ? `Rs ${entryValue}` : 'Free'} tournament`}
      main={{ title: LOBBY.addToCalendar, isBusy, onPress: () => void addToCalendar() }}
      onClose={onClose}
    />
  );
}
