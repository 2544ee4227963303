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

let mockMoney: object = { state: 'unknown' };
jest.mock('@/platform', () => ({ ...jest.requireActual('@/platform'), useMoney: () => mockMoney }));

beforeEach(() => {
  jest.useFakeTimers();
  sendAction(GAME_TABLE_ACTIONS.CLEAR_AND_UPDATE_STORE, {
    userInfo: { playerId: 1 },
    gameResult: { endGameInfo: { 1: { playerId: 1, resultType: BATTLE_RESULT_TYPE.LOST } } },
  } as never);
});

const offering = (upsellText: string) =>
  ({ isError: false, data: { battleTileList: [{ upsellText }], firstWithdrawalAllowed: false } }) as never;

test('money that arrives while the result is open changes the offers', async () => {
  const request = jest.mocked(fetchUpsellDetail).mockResolvedValue(offering('Add ₹25 & play for ₹5'));
  const { result, rerender, unmount } = await renderHook(() => useOffers(true));
  await act(() => jest.advanceTimersByTimeAsync(0));
  request.mockResolvedValue(offering('Play for ₹5'));
  mockMoney = { state: 'known', totalBalance: 25 };
  await rerender({});
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(result.current.upsellTemplateList).toEqual([{ upsellText: 'Play for ₹5' }]);
  await unmount();
});

test.each([
  ['in order', [0, 1], ['Add ₹25 & play for ₹5', 'Play for ₹5']],
  ['in reverse order', [1, 0], ['Play for ₹5', 'Play for ₹5']],
])(
  'if the balance changes during the first request and both responses arrive %s, each is shown unless outdated',
  async (_, order, expected) => {
    const responses = [offering('Add ₹25 & play for ₹5'), offering('Play for ₹5')];
    const resolvers: ((response: never) => void)[] = [];
    jest.mocked(fetchUpsellDetail).mockImplementation(() => new Promise((resolve) => resolvers.push(resolve)));
    const { result, rerender, unmount } = await renderHook(() => useOffers(true));
    mockMoney = { state: 'known', totalBalance: 50 };
    await rerender({});
    const shown: string[] = [];
    for (const index of order) {
      await act(async () => resolvers[index]?.(responses[index] as never));
      shown.push(...result.current.upsellTemplateList.map(({ upsellText }) => upsellText));
    }
    expect(shown).toEqual(expected);
    await unmount();
  },
);

test('battles are offered as soon as the connection is back, if it was lost at the end of the match', async () => {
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
