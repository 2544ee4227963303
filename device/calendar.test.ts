import { getCalendarPermissionsAsync } from 'expo-calendar/legacy';
import { deviceCalendar } from './calendar';

jest.mock('expo-calendar/legacy', () => ({ getCalendarPermissionsAsync: jest.fn() }));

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
