import { getCalendarPermissionsAsync, getEventsAsync } from 'expo-calendar/legacy';
import { deviceCalendar } from './calendar';

jest.mock('expo-calendar/legacy', () => ({ getCalendarPermissionsAsync: jest.fn(), getEventsAsync: jest.fn() }));

// "denied" means that the app may ask again, "restricted" that only the phone's settings can change the answer.
test.each([
  ['granted', true, 'authorized'],
  ['undetermined', true, 'undetermined'],
  ['denied', true, 'denied'],
  ['denied', false, 'restricted'],
])('the permission status "%s" with canAskAgain = %s is reported as "%s"', async (status, canAskAgain, permission) => {
  jest.mocked(getCalendarPermissionsAsync).mockResolvedValue({ status, canAskAgain } as never);
  expect(await deviceCalendar.readPermission()).toBe(permission);
});

test('finds the events of a phone that writes times in Marathi', async () => {
  const times = { startDate: '२०२७-०५-०१T१०:००:००.०००Z', endDate: '२०२७-०५-०१T१०:३०:००.०००Z' };
  jest.mocked(getEventsAsync).mockResolvedValue([times] as never);
  const [start, end] = ['2027-05-01T10:00:00.000Z', '2027-05-01T10:30:00.000Z'] as const;
  expect(await deviceCalendar.findEvents(start, end, ['1'])).toMatchObject([{ startDate: start, endDate: end }]);
});
