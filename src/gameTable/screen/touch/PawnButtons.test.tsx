import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { HOME_COLOUR } from '@/protocol/tableValues';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { GAME_TABLE_ACTIONS } from '../../engine/gameTableSlice';
import { PawnButtons } from './PawnButtons';

const pawn = (positionId: number, owner = 7, canSelect = 'true') => ({
  owner,
  positionId,
  oldPositionId: positionId,
  timeElapsed: 0,
  servVars: { canSelect },
});

test('each pawn that the player may move is a button labelled with its distance from home', () => {
  const { gameTable } = store.getState();
  // Blue starts at 27. Its home stretch ends at 67, just before the centre.
  const pawns = { b1: pawn(27), b2: pawn(67), b3: pawn(30, 7, 'false'), b4: pawn(25), g1: pawn(1, 8) };
  const table = { ...gameTable, pawns, homeColor: HOME_COLOUR.BLUE, userInfo: { playerId: 7 }, diceRolled: true };
  sendAction(GAME_TABLE_ACTIONS.GAME_STATE, table);
  const onPick = jest.fn();
  render(<PawnButtons onPick={onPick} />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  const names = screen.getAllByRole('button').map(({ props }) => props['aria-label'] ?? props.accessibilityLabel);
  expect(names).toEqual(['Pawn, 56 steps from home', 'Pawn, 1 step from home', 'Pawn, 6 steps from home']);
  fireEvent.press(screen.getByRole('button', { name: 'Pawn, 1 step from home' }));
  expect(onPick.mock.calls).toEqual([['b2']]);
});
