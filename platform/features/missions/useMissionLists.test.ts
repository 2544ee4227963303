import { act, renderHook } from '@testing-library/react-native';
import { EVENTS, triggerEvent } from '@/platform/core/events/platformEventBus';
import { getClaimedMissionsList } from './calls';
import { MISSION_STATUS, MissionExTypes, missionsIn } from './mission';
import { useMissionLists } from './useMissionLists';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: () => {} }));
jest.mock('@/platform/core/events/useOnReconnect', () => ({ useOnReconnect: () => {} }));
jest.mock('./events');
jest.mock('./calls');

test('a reward that is credited while the tab "Completed" is open appears there', async () => {
  const replyWith = (...records: object[]) => ({ list: missionsIn(records), total: 0, isBlocked: false });
  jest.mocked(getClaimedMissionsList).mockResolvedValueOnce(replyWith());
  const { result } = await renderHook(() => useMissionLists(MissionExTypes.DEFAULT, 'Missions'));
  await act(async () => result.current.showStatus(MISSION_STATUS.COMPLETED));
  jest.mocked(getClaimedMissionsList).mockResolvedValueOnce(replyWith({ id: '801', mName: 'Welcome gift' }));
  await act(async () => triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, 'Missions'));
  expect(result.current.list).toHaveLength(1);
});
