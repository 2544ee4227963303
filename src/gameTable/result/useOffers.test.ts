import { act, renderHook } from '@testing-library/react-native';
import { markConnectionReturned } from '@/device/connectionReturn';
import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import { sendAction } from '@/src/core/sendAction';
import { fetchUpsellDetail } from '@/src/network/lobbyCalls';
import { GAME_TABLE_ACTIONS } from '../engine/gameTableSlice';
import { useOffers } from './useOffers';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
jest.mock('@/device/reachability', () => ({ onReachability: () => () => {} }));
jest.mock('@/src/network/lobbyCalls', () => ({
  ...jest.requireActual('@/src/network/lobbyCalls'),
  fetchUpsellDetail: jest.fn(),
}));

test('battles are offered as soon as the connection is back, if it was lost at the end of the match', async () => {
  jest.useFakeTimers();
  sendAction(GAME_TABLE_ACTIONS.CLEAR_AND_UPDATE_STORE, {
    userInfo: { playerId: 1 },
    gameResult: { endGameInfo: { 1: { playerId: 1, resultType: BATTLE_RESULT_TYPE.LOST } } },
  } as never);
  const request = jest.mocked(fetchUpsellDetail).mockResolvedValue({ isError: true, message: 'Network Error' });
  const { result, unmount } = await renderHook(() => useOffers(true));
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  const battleTileList = [{ battleID: 7 }];
  request.mockResolvedValue({ isError: false, data: { battleTileList, firstWithdrawalAllowed: false } as never });
  await act(async () => markConnectionReturned());
  expect(result.current.upsellTemplateList).toEqual(battleTileList);
  request.mockClear();
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(request).not.toHaveBeenCalled();
  await unmount();
});
