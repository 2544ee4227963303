import { deviceCalendar } from '@/device/calendar';
import { saveForUser } from '@/device/downloads';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { checkEvent, getCalendarPermission, saveCalendarEvent } from './CalendarService';

// The web implementation works without a device. It also saves each event as a file, for the user's own calendar.
jest.mock('@/device/calendar', () => jest.requireActual('@/device/calendar.web'));
let mockIdCount = 0;
jest.mock('@/device/ids', () => ({ newId: () => `id ${++mockIdCount}` }));
jest.mock('@/device/downloads', () => ({ saveForUser: jest.fn(async () => {}) }));

const START = '2026-05-01T10:00:00.000Z';
const END = '2026-05-01T10:30:00.000Z';
const save = (link: string) => saveCalendarEvent('Tournament; finals', 'Registration\nopens', START, END, link);

afterEach(() => jest.restoreAllMocks());

test('an event is saved once per link, and again after the user has deleted the calendar', async () => {
  // The app's calendar is only created by `getCalendarPermission`.
  expect(await save('app://tournament/1')).toEqual({ success: false, errorType: 'calendar id error' });
  const onAccessAnswer = jest.fn();
  expect(await getCalendarPermission(undefined, onAccessAnswer)).toMatchObject({
    success: true,
    permission: 'authorized',
  });
  expect(onAccessAnswer.mock.calls).toEqual([['Allow']]);
  const saved = await save('app://tournament/1');
  expect(saved).toMatchObject({ success: true });
  expect(await save('app://tournament/1')).toEqual({ success: false, errorType: 'event already exists' });
  expect(await save('app://tournament/2')).toMatchObject({ success: true });
  expect(await checkEvent(START, END, 'app://tournament/1')).toEqual({ ...saved, eventStatus: true });

  await deviceCalendar.removeCalendar((await AsyncStorageProvider.getCalendarId()) ?? '');
  expect(await checkEvent(START, END, 'app://tournament/1')).toMatchObject({ success: true, eventStatus: false });
  expect(await getCalendarPermission()).toMatchObject({ success: true });
  expect(await save('app://tournament/1')).toMatchObject({ success: true });
  // The calendar exists again, so the user is not asked a second time.
  expect(await getCalendarPermission(undefined, onAccessAnswer)).toEqual({ success: true });
  expect(onAccessAnswer).toHaveBeenCalledTimes(1);
});

test('players who share a browser each have their own reminders', async () => {
  const [alarm, asha, ravi] = ['app://tournament/4', '1', '2'];
  for (const userId of [asha, ravi]) {
    await AsyncStorageProvider.setUserId(userId);
    expect(await getCalendarPermission()).toMatchObject({ success: true });
    expect(await save(alarm)).toMatchObject({ success: true });
  }
  await AsyncStorageProvider.setUserId(asha);
  expect(await checkEvent(START, END, alarm)).toMatchObject({ eventStatus: true });
});

test('in browsers, the file of an event contains its texts, its start and the alarm', async () => {
  // The calendar from the first test still exists.
  await save('app://tournament/3');
  const { content } = jest.mocked(saveForUser).mock.lastCall?.[0] ?? {};
  const lines = new TextDecoder().decode(content).split('\r\n');
  expect(lines).toEqual(
    expect.arrayContaining([
      'DTSTART:20260501T100000Z',
      'SUMMARY:Tournament\\; finals',
      'DESCRIPTION:Registration\\nopens',
      'TRIGGER:-PT30M',
    ]),
  );
});

test.each([
  { minutesLeft: 31, trigger: 'TRIGGER:-PT30M' },
  { minutesLeft: 29, trigger: 'TRIGGER:-PT0M' },
])('$minutesLeft minutes before an event, its alarm is $trigger', async ({ minutesLeft, trigger }) => {
  const start = new Date(Date.now() + minutesLeft * 60_000).toISOString();
  await saveCalendarEvent('Tournament', '', start, start, 'app://tournament/4');
  const { content } = jest.mocked(saveForUser).mock.lastCall?.[0] ?? {};
  expect(new TextDecoder().decode(content)).toContain(trigger);
});

test.each([
  ['refuses', () => jest.spyOn(deviceCalendar, 'requestPermission').mockResolvedValue('denied'), 'unauthorized'],
  [
    'cannot be asked',
    () => jest.spyOn(deviceCalendar, 'requestPermission').mockRejectedValue(new Error('no calendar')),
    'the calendar of the phone has failed',
  ],
])('access to the calendar fails for a user who %s', async (_case, arrange, errorType) => {
  jest.spyOn(deviceCalendar, 'readPermission').mockResolvedValue('denied');
  arrange();
  const onAccessAnswer = jest.fn();
  expect(await getCalendarPermission(undefined, onAccessAnswer)).toMatchObject({ success: false, errorType });
  expect(onAccessAnswer.mock.calls).toEqual([['Deny']]);
});
