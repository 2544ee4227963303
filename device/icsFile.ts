import type { CalendarEvent } from './calendar.types';

/** In characters. The iCalendar format recommends lines of at most 75 bytes. */
const MAX_LINE_LENGTH = 70;

const escaped = (text: string) => text.replace(/[\\;,]/g, '\\$&').replace(/\r?\n/g, '\\n');
/** Turns "2026-01-31T18:30:00.000Z" into "20260131T183000Z". */
const icsTime = (isoTime: string) => isoTime.replace(/[-:]|\.\d+/g, '');
/** Breaks a long line: the rest continues on the next line, after a space. */
const folded = (line: string) => line.match(new RegExp(`.{1,${MAX_LINE_LENGTH}}`, 'gu'))?.join('\r\n ') ?? '';

/** Returns an iCalendar file, from which calendar apps can import the event. */
export function icsFile(id: string, event: CalendarEvent, alarmMinutes: number): string {
  const { title, description = '', location = '', startDate, endDate } = event;
  return [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Zave Quorvane//Reminders//EN',
    'BEGIN:VEVENT',
    `UID:${id}`,
    `DTSTAMP:${icsTime(new Date().toISOString())}`,
    `DTSTART:${icsTime(startDate)}`,
    `DTEND:${icsTime(endDate)}`,
    `SUMMARY:${escaped(title)}`,
    `DESCRIPTION:${escaped(description)}`,
    `LOCATION:${escaped(location)}`,
    'BEGIN:VALARM',
    'ACTION:DISPLAY',
    `DESCRIPTION:${escaped(title)}`,
    `TRIGGER:-PT${alarmMinutes}M`,
    'END:VALARM',
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ]
    .map(folded)
    .join('\r\n');
}
