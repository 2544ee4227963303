import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { Provider } from 'react-redux';
import * as system from '@/device/system';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { GAME_TABLE_ACTIONS } from '../../engine/gameTableSlice';
import { TOOL_TIPS } from '../../engine/TOOL_TIPS';
import { DiceWalkthroughController } from '../../engine/walkthroughs/DiceWalkthroughController';
import { nextToolTip } from '../tips/toolTips';
import { DiceRoll } from './DiceRoll';

test.each([
  ['on a phone', false, ['Your turn', 'Rolled 6', 'Yay! You got another turn']],
  ['in a browser', true, ['Your turn', 'Rolled 6', 'Your turn']],
])('a screen reader %s tells players of their turn, the number and an extra turn', async (_, inBrowser, texts) => {
  jest.useFakeTimers();
  jest.replaceProperty(system, 'inBrowser', inBrowser);
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockReset();
  const lastText = () => (inBrowser ? screen.queryByText(/./)?.props.children : announce.mock.lastCall?.[0]);
  sendAction(GAME_TABLE_ACTIONS.CLEAR_AND_UPDATE_STORE, {
    userInfo: { playerId: 1 },
    players: { 1: { servVars: { dieRoll: '6' } } },
    turnInfo: { playerId: 1, turnId: 1 },
  } as never);
  await render(<DiceRoll playerId={1} userHome={1} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  const read = [lastText()];
  const roll = { gameState: { servVars: { isDiceRevealed: 'true' } }, gameTimer: {} } as never;
  await act(async () => sendAction(GAME_TABLE_ACTIONS.GAME_STATE_SERV_VARS_UPDATE, roll));
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  read.push(lastText());
  await act(async () => sendAction(GAME_TABLE_ACTIONS.TURN_INFO, { turnInfo: { playerId: 1, turnId: 2 } } as never));
  expect([...read, lastText()]).toEqual(texts);
});

test('tips about the die disappear once the turn begins or the die is rolled, also in an extra turn', async () => {
  DiceWalkthroughController.completeWalkthrough();
  let tip = TOOL_TIPS.NONE;
  uiEventBus.on(EM_UI_EVENTS.GAME_TABLE.TOOL_TIPS, (request) => {
    tip = nextToolTip(tip, request);
  });
  const beginTurn = (turnId: number) =>
    act(async () => sendAction(GAME_TABLE_ACTIONS.TURN_INFO, { turnInfo: { playerId: 1, turnId } } as never));
  const table = { userInfo: { playerId: 1 }, players: { 1: { servVars: {} } }, turnInfo: { playerId: 2, turnId: 4 } };
  sendAction(GAME_TABLE_ACTIONS.CLEAR_AND_UPDATE_STORE, table as never);
  await render(<DiceRoll playerId={1} userHome={1} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  await fireEvent.press(screen.getByLabelText('Die'));
  expect(tip).toBe(TOOL_TIPS.WAIT_FOR_TURN);
  await beginTurn(5);
  expect(tip).toBe(TOOL_TIPS.NONE);

  await beginTurn(6);
  // As after a tap on a pawn.
  tip = TOOL_TIPS.ROLL_THE_DICE;
  await fireEvent.press(screen.getByLabelText('Roll the die'));
  expect(tip).toBe(TOOL_TIPS.NONE);
});
