import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { AppRegistry, StyleSheet } from 'react-native';
import type { OpenedTable } from '../../server/control/contract';
import { type LocalServer, SERVER_WAIT_MS, startLocalServer } from '../engine/localServer';
import { closeNativeModules, installNativeModules } from './nativeModules';

/** The whole app as a phone runs it, with its own files for the phone's services: only native code has doubles. */

// Its animations run in full here.
jest.unmock('react-native-reanimated');

const MOBILE = '9876501234';
/** A busy machine takes its time. */
const PATIENCE = { timeout: 20_000 };

let server: LocalServer;
let App: ComponentType;

beforeAll(async () => {
  server = await startLocalServer();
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
  // Much happens by itself, between the steps of the test.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  // The app reads its servers' addresses when it loads.
  const register = jest.spyOn(AppRegistry, 'registerComponent');
  require('@/index');
  const [, provide] = register.mock.calls.find(([name]) => name === 'boardGame') ?? [];
  if (!provide) throw new Error('The app registers no root component');
  App = provide();
}, SERVER_WAIT_MS);
afterAll(() => {
  closeNativeModules();
  server?.stop();
});

const heading = (name: string) => screen.findByRole('heading', { name }, PATIENCE);
const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }, PATIENCE));

async function latestCode() {
  const messages = await (await fetch(`http://${server.host}/sms/messages`)).json();
  return messages.find(({ to }: { to: string }) => to === MOBILE).text.slice(0, 4);
}

/** Touches the board where the pawn stands. */
function touchPawn(id: string) {
  const { transform, width } = StyleSheet.flatten(screen.getByTestId(`pawn ${id}`).props.style);
  const { translateX, translateY } = Object.assign({}, ...transform);
  const nativeEvent = { locationX: translateX + width / 2, locationY: translateY + width / 2 };
  fireEvent(screen.getByTestId('pawn press area'), 'responderGrant', { nativeEvent });
}

test('a phone starts the app, signs in and plays a turn', async () => {
  const { userId } = (await server.run('account', { mobile: MOBILE })) as { userId: number };
  const settings = {
    startDelayMs: 50,
    fillSeatsMs: 50,
    turnMs: 60_000,
    botDelayMs: [60_000, 60_000] as [number, number],
  };
  await server.run('matchSettings', { userId, settings });

  render(<App />);
  await heading('Login/Signup');
  fireEvent.changeText(screen.getByLabelText('Enter mobile number'), MOBILE);
  await press('Get Started');
  await heading('Verify Mobile Number');
  fireEvent.changeText(screen.getByLabelText(/OTP/), await latestCode());
  await press('Verify');

  await screen.findByRole('tab', { name: 'Home' }, PATIENCE);
  const { seats } = (await server.run('openTable', { players: 2, userIds: [userId] })) as OpenedTable;
  const seat = seats.find(({ playerId }) => playerId === userId);
  const { navigate }: typeof import('@/platform') = require('@/platform');
  navigate('GameTable', { battleURL: `ws://${server.host}${seat?.socketPath}` });
  await screen.findByLabelText('Board', {}, PATIENCE);
  const battleId: string = screen.getByText(/^Game #/).props.children.at(-1);
  const match = () => server.run('readMatch', { battleId });
  await waitFor(async () => expect((await match()).stage).toBe('running'), PATIENCE);
  const { colour = '' } = (await match()).players.find(({ playerId }) => playerId === userId) ?? {};
  const pawn = `${colour[0]}1`;
  const start = (await match()).pawns[pawn] ?? 0;
  await server.run('nextDice', { battleId, values: [3] });
  await server.run('setMatch', { battleId, turnOf: userId });

  await press('Roll the die');
  await screen.findByLabelText('Rolled 3', {}, PATIENCE);
  touchPawn(pawn);
  await waitFor(async () => expect((await match()).pawns[pawn]).toBe(start + 3), PATIENCE);
});
