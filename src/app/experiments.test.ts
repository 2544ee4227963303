import { actionCreator, TorvexPlatform } from '@/platform';
import { EXPERIMENT } from '@/src/core/experiment';
import { store } from '@/src/core/store';
import { getRequest } from '@/src/network/httpRequest';
import { callExperimentApiAndSendEvent } from './experiments';

jest.mock('@/src/network/httpRequest');

const answer = (experiments?: object) =>
  jest
    .mocked(getRequest)
    .mockResolvedValueOnce(
      experiments ? { isError: false, data: { data: experiments } } : { isError: true, message: '' },
    );
const group = (targetGroupName: string) => ({ add_cash_packs: { experimentName: 'add_cash_packs', targetGroupName } });
const groupInStore = () => store.getState().experiment.add_cash_packs.targetGroupName;

test('the first group of a session stays on the screens; payments follow the newest; a failure changes nothing', async () => {
  answer(group('packs_b'));
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
  expect(groupInStore()).toBe('packs_b');
  expect(TorvexPlatform.getAddCashPackExp()).toBe(true);
  expect(TorvexPlatform.getAddCashExpInfo()?.targetGroupName).toBe('add_cash_packs_packs_b');

  answer(group('default'));
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
  expect(groupInStore()).toBe('packs_b');
  expect(TorvexPlatform.getAddCashPackExp()).toBe(false);

  answer();
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
  expect(TorvexPlatform.getAddCashPackExp()).toBe(false);
  expect(store.getState().profileStore.fetchedAddCashExpData).toBe(true);
});

test('the next user is in no group of the last one, nor in one that was still on its way', async () => {
  const { logoutUser, setUserData } = actionCreator.authActions;
  store.dispatch(setUserData({ userId: 1 }));
  answer(group('packs_b'));
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
  expect(TorvexPlatform.getAddCashPackExp()).toBe(true);
  answer(group('packs_b'));
  const late = callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
  store.dispatch(logoutUser(true));
  store.dispatch(setUserData({ userId: 2 }));
  await late;
  expect(TorvexPlatform.getAddCashPackExp()).toBe(false);
  expect(TorvexPlatform.getAddCashExpInfo()?.targetGroupName).toBe('');
  expect(groupInStore()).toBe('default');
});
