import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { HOME_COLOUR } from '@/protocol/tableValues';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { GAME_TABLE_ACTIONS } from '../../engine/gameTableSlice';
import { PawnButtons } from './PawnButtons';

const OWN_ID = 7;
const OPPONENT_ID = 8;

const pawn = (positionId: number, { owner = OWN_ID, canSelect = 'true' } = {}) => ({
  owner,
  positionId,
  oldPositionId: positionId,
  timeElapsed: 0,
  servVars: { canSelect },
});

test('each pawn that the player may move is a button labelled with its distance from home', () => {
  const { gameTable } = store.getState();
  const pawns = {
    // Blue's first cell.
    b1: pawn(27),
    // The last cell before the centre.
    b2: pawn(67),
    b3: pawn(30, { canSelect: 'false' }),
    // The last cell of the ring, before blue's home stretch.
    b4: pawn(25),
    g1: pawn(1, { owner: OPPONENT_ID }),
  };
  const table = { ...gameTable, pawns, homeColor: HOME_COLOUR.BLUE, userInfo: { playerId: OWN_ID }, diceRolled: true };
  sendAction(GAME_TABLE_ACTIONS.GAME_STATE, table);
  const onPick = jest.fn();
  render(<PawnButtons onPick={onPick} />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  const labels = screen.getAllByRole('button').map(({ props }) => props['aria-label'] ?? props.accessibilityLabel);
  expect(labels).toEqual(['Pawn, 56 steps from home', 'Pawn, 1 step from home', 'Pawn, 6 steps from home']);
  fireEvent.press(screen.getByRole('button', { name: 'Pawn, 1 step from home' }));
  expect(onPick.mock.calls).toEqual([['b2']]);
});
