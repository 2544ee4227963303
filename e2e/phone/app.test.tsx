import { faults } from './watchViews';

// These imports load React's renderer, which must come after watchViews.

import { fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { AppRegistry, Platform, StyleSheet } from 'react-native';
import { type LocalServer, SERVER_WAIT_MS, startLocalServer } from '../engine/localServer';
import { closeNativeModules, installNativeModules } from './nativeModules';

/** Runs the whole app as on a phone: only native code is mocked. `jest.config.js` runs this for Android and for iOS. */

// Run the real animations.
jest.unmock('react-native-reanimated');

/** Whether the app has been given the location permission: not until it asks for it. */
let mockIsLocationAllowed = false;
jest.mock('expo-location', () => {
  const permission = () => ({ granted: mockIsLocationAllowed, canAskAgain: true });
  return {
    Accuracy: {},
    hasServicesEnabledAsync: async () => true,
    enableNetworkProviderAsync: async () => {},
    getForegroundPermissionsAsync: async () => permission(),
    requestForegroundPermissionsAsync: async () => {
      mockIsLocationAllowed = true;
      return permission();
    },
    getCurrentPositionAsync: async () => ({ coords: { latitude: 12.97, longitude: 77.59 } }),
  };
});

const MOBILE = '9876501234';
/** Long enough for a busy machine. The interval is long, too, because each search of the whole screen takes time. */
const WAIT_OPTIONS = { timeout: 60_000, interval: 200 };
jest.setTimeout(300_000);

let server: LocalServer;
let App: ComponentType;
let userId: number;

beforeAll(async () => {
  server = await startLocalServer();
  ({ userId } = (await server.run('account', { mobile: MOBILE })) as { userId: number });
  const host = `http://${server.host}`;
  Object.assign(process.env, {
    EXPO_PUBLIC_APP_ENV: 'PRIMARY_STAGE',
    EXPO_PUBLIC_BASE_URL: `${host}/`,
    EXPO_PUBLIC_S3_URL: `${host}/files/`,
    EXPO_PUBLIC_SOCKET_HOST: `ws://${server.host}`,
    EXPO_PUBLIC_HOST_URL: host,
    EXPO_PUBLIC_EVENTS_URL: `${host}/events`,
  });
  installNativeModules();
  // Much of the app runs between the steps of the test, outside act().
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  // Load the app only now, because it reads the addresses of its servers while loading.
  const register = jest.spyOn(AppRegistry, 'registerComponent');
  require('@/index');
  const [, getRootComponent] = register.mock.calls.find(([name]) => name === 'boardGame') ?? [];
  if (!getRootComponent) throw new Error('The app registers no root component');
  App = getRootComponent();
}, SERVER_WAIT_MS);
afterAll(() => {
  closeNativeModules();
  return server?.stop();
});

const waitForHeading = (name: string) => screen.findByRole('heading', { name }, WAIT_OPTIONS);
const type = async (label: string | RegExp, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label, {}, WAIT_OPTIONS), text);
/** Waits until sheets have slid in. */
const pause = () => new Promise((resolve) => setTimeout(resolve, 500));

/**
 * Presses the button with this name, if necessary within the view with this test id. Of several, the last is on top.
 */
async function press(name: string | RegExp, testId?: string) {
  await waitFor(() => {
    const area = testId ? within(screen.getByTestId(testId)) : screen;
    const topButton = area.getAllByRole('button', { name, disabled: false }).at(-1);
    fireEvent.press(topButton as typeof screen.root);
  }, WAIT_OPTIONS);
  await pause();
}

async function latestCode() {
  const messages = await (await fetch(`http://${server.host}/sms/messages`)).json();
  return messages.find(({ to }: { to: string }) => to === MOBILE).text.slice(0, 4);
}

/** Pays successfully, with the same calls as the payment page, whose scripts don't run here. */
async function payOnPage() {
  const page = await waitFor(() => screen.UNSAFE_getByType('WebView' as never), WAIT_OPTIONS);
  const { onLoad, onMessage, injectedJavaScript } = page.props;
  onLoad();
  const { payment } = JSON.parse(/postMessage\((\{"payment".*\}), location/.exec(injectedJavaScript)?.[1] ?? '');
  const callServer = async (path: string, fields?: object) => {
    const body = JSON.stringify({ ...payment, ...fields });
    const headers = { 'Content-Type': 'application/json' };
    return (await fetch(`http://${server.host}/payment-sdk/${path}`, { method: 'POST', headers, body })).json();
  };
  await callServer('open');
  onMessage({
    nativeEvent: { data: JSON.stringify({ paymentEnded: await callServer('end', { outcome: 'CHARGED' }) }) },
  });
}

/** Touches the board at the position of the pawn. */
function touchPawn(id: string) {
  const { transform, width } = StyleSheet.flatten(screen.getByTestId(`pawn ${id}`).props.style);
  const { translateX, translateY } = Object.assign({}, ...transform);
  const nativeEvent = { locationX: translateX + width / 2, locationY: translateY + width / 2 };
  fireEvent(screen.getByTestId('pawn press area'), 'responderGrant', { nativeEvent });
}

test('a player signs in, adds cash, and adds more through the bank that the app remembers', async () => {
  render(<App />);
  await waitForHeading('Login/Signup');
  await type('Enter mobile number', MOBILE);
  await press('Get Started');
  await waitForHeading('Verify Mobile Number');
  await type(/OTP/, await latestCode());
  // On iPhones the app submits a complete code automatically.
  if (Platform.OS === 'android') await press('Verify');

  await screen.findByRole('tab', { name: 'Home' }, WAIT_OPTIONS);
  await press(/^Add Cash/);
  await type('Enter Amount', '500');
  await press('Pay ₹500');
  // On iPhones, only the system asks for the location.
  if (Platform.OS === 'android') await press('ALLOW PERMISSION');
  await press('Netbanking');
  await press('State Bank of India');
  await payOnPage();
  await screen.findByText('500 add cash Successful', {}, WAIT_OPTIONS);
  await press('Back');
  await press(/^Add Cash/);
  await type('Enter Amount', '300');
  await press('Pay ₹300');
  await payOnPage();
  await screen.findByText('300 add cash Successful', {}, WAIT_OPTIONS);
  expect([...faults]).toEqual([]);
});

test('a player who opens the app again is still signed in, and plays a turn', async () => {
  // A guest joins the search quickly, and never acts during the test. The table waits long enough for a busy machine.
  await server.run('searchSettings', { guestMs: [500, 500] });
  const botDelayMs: [number, number] = [60_000, 60_000];
  const settings = { arrivalMs: 60_000, startDelayMs: 50, turnMs: 60_000, botDelayMs };
  await server.run('matchSettings', { userId, settings });

  render(<App />);
  const anyName = /./;
  await press(anyName, 'battle 101');
  await press('Start Searching');
  await screen.findByLabelText('Board', {}, WAIT_OPTIONS);
  const battleId: string = screen.getByText(/^Game #/).props.children.at(-1);
  const readMatch = () => server.run('readMatch', { battleId });
  await waitFor(async () => expect((await readMatch()).stage).toBe('running'), WAIT_OPTIONS);
  const { colour = '' } = (await readMatch()).players.find(({ playerId }) => playerId === userId) ?? {};
  // Pawns are named after their colour: "g1" is the first green one.
  const pawn = `${colour[0]}1`;
  const start = (await readMatch()).pawns[pawn] ?? 0;
  await server.run('nextDice', { battleId, values: [3] });
  await server.run('setMatch', { battleId, turnOf: userId });
  await pause();

  await press('Roll the die');
  await screen.findByLabelText('Rolled 3', {}, WAIT_OPTIONS);
  touchPawn(pawn);
  await waitFor(async () => expect((await readMatch()).pawns[pawn]).toBe(start + 3), WAIT_OPTIONS);
  expect([...faults]).toEqual([]);
});
