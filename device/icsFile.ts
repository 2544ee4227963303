import type { CalendarEvent } from './calendar.types';

const LONGEST_LINE = 70;

const escaped = (text: string) => text.replace(/[\\;,]/g, '\\$&').replace(/\r?\n/g, '\\n');
const timeOf = (time: string) => time.replace(/[-:]|\.\d+/g, '');
/** What is too long goes on in the next line, after a space. */
const folded = (line: string) => line.match(new RegExp(`.{1,${LONGEST_LINE}}`, 'gu'))?.join('\r\n ') ?? '';

/** A file that calendar apps take an event from. */
export function icsFile(id: string, event: CalendarEvent, alarmMinutes: number): string {
  const { title, description = '', location = '', startDate, endDate } = event;
  return [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Zave Quorvane//Reminders//EN',
    'BEGIN:VEVENT',
    `UID:${id}`,
    `DTSTAMP:${timeOf(new Date().toISOString())}`,
    `DTSTART:${timeOf(startDate)}`,
    `DTEND:${timeOf(endDate)}`,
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
