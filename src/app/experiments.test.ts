import { actionCreator, TorvexPlatform } from '@/platform';
import { EXPERIMENT } from '@/src/core/experiment';
import { store } from '@/src/core/store';
import { getRequest } from '@/src/network/httpRequest';
import { callExperimentApiAndSendEvent } from './experiments';

jest.mock('@/src/network/httpRequest');

/** Sets the server's next response; without experiments, the request fails. */
const respond = (experiments?: object) =>
  jest
    .mocked(getRequest)
    .mockResolvedValueOnce(
      experiments ? { isError: false, data: { data: experiments } } : { isError: true, message: '' },
    );
const group = (targetGroupName: string) => ({ add_cash_packs: { experimentName: 'add_cash_packs', targetGroupName } });
const groupInStore = () => store.getState().experiment.add_cash_packs.targetGroupName;

test('the store keeps the first group of a session, add cash the latest, and a failure changes nothing', async () => {
  respond(group('packs_b'));
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
  expect(groupInStore()).toBe('packs_b');
  expect(TorvexPlatform.getAddCashPackExp()).toBe(true);
  expect(TorvexPlatform.getAddCashExpInfo()?.targetGroupName).toBe('add_cash_packs_packs_b');

  respond(group('default'));
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
  expect(groupInStore()).toBe('packs_b');
  expect(TorvexPlatform.getAddCashPackExp()).toBe(false);

  respond();
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
  expect(TorvexPlatform.getAddCashPackExp()).toBe(false);
  expect(store.getState().profileStore.fetchedAddCashExpData).toBe(true);
});

test('the next user inherits no group from the previous one, not even from a response that arrives later', async () => {
  const { logoutUser, setUserData } = actionCreator.authActions;
  store.dispatch(setUserData({ userId: 1 }));
  respond(group('packs_b'));
  await callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
  expect(TorvexPlatform.getAddCashPackExp()).toBe(true);
  respond(group('packs_b'));
  const pending = callExperimentApiAndSendEvent([EXPERIMENT.ADD_CASH_PACKS]);
  const sessionExpired = true;
  store.dispatch(logoutUser(sessionExpired));
  store.dispatch(setUserData({ userId: 2 }));
  await pending;
  expect(TorvexPlatform.getAddCashPackExp()).toBe(false);
  expect(TorvexPlatform.getAddCashExpInfo()?.targetGroupName).toBe('');
  expect(groupInStore()).toBe('default');
});
