import { act, renderHook } from '@testing-library/react-native';
import { EVENTS, triggerEvent } from '@/platform/core/events/platformEventBus';
import { useOnReconnect } from '@/platform/core/events/useOnReconnect';
import { getClaimedMissionsList } from './calls';
import { MISSION_STATUS, MissionExTypes, missionsIn } from './mission';
import { useMissionLists } from './useMissionLists';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: () => {} }));
jest.mock('@/platform/core/events/useOnReconnect', () => ({ useOnReconnect: jest.fn() }));
jest.mock('./events');
jest.mock('./calls');

const replyWith = (...records: object[]) => ({ list: missionsIn(records), total: 0, isBlocked: false });

test('a reward that is credited while the tab "Completed" is open appears there', async () => {
  jest.mocked(getClaimedMissionsList).mockResolvedValueOnce(replyWith());
  const { result } = await renderHook(() => useMissionLists(MissionExTypes.DEFAULT, 'Missions'));
  await act(async () => result.current.showStatus(MISSION_STATUS.COMPLETED));
  jest.mocked(getClaimedMissionsList).mockResolvedValueOnce(replyWith({ id: '801', mName: 'Welcome gift' }));
  await act(async () => triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, 'Missions'));
  expect(result.current.list).toHaveLength(1);
});

test('after a long absence, a tab that was opened before loads its missions again', async () => {
  jest.mocked(getClaimedMissionsList).mockResolvedValue(replyWith());
  const { result } = await renderHook(() => useMissionLists(MissionExTypes.DEFAULT, 'Missions'));
  await act(async () => result.current.showStatus(MISSION_STATUS.COMPLETED));
  await act(async () => result.current.showStatus(MISSION_STATUS.ACTIVE));
  await act(async () => jest.mocked(useOnReconnect).mock.lastCall?.[0]());
  jest.mocked(getClaimedMissionsList).mockResolvedValue(replyWith({ id: '802', mName: 'Weekend gift' }));
  await act(async () => result.current.showStatus(MISSION_STATUS.COMPLETED));
  expect(result.current.list).toHaveLength(1);
});
