import { createSelector } from '@reduxjs/toolkit';
import { shallowEqual, useSelector } from 'react-redux';
import { type PlatformState, TorvexPlatform } from '../registry/TorvexPlatform';
import { platformState } from '../store/platformState';
import { BALANCES, type Balances, type ProfileState } from './ProfileState';
import { fetchCashProfileDataAction } from './profileActions';

/** Money is never shown as 0 because nobody has told it yet, or because the call has failed. */
export type Money = { state: 'unknown' } | { state: 'failed' } | ({ state: 'known' } & Balances);

function moneyOf(profile: ProfileState): Money {
  if (profile.moneyState !== 'known') return { state: profile.moneyState };
  const balances = Object.fromEntries(BALANCES.map((name) => [name, profile[name]])) as unknown as Balances;
  return { state: 'known', ...balances };
}

/** Many views ask at every change of the store, also of a match: so it is worked out once for each profile. */
const selectMoney = createSelector([(state: PlatformState) => state.profileStore], moneyOf);

/** What every screen with money shows: a placeholder, the amounts, or a way to `refreshMoney` again. */
export const useMoney = (): Money => useSelector(selectMoney, shallowEqual);

/** The same for code outside screens. */
export const currentMoney = (): Money => moneyOf(platformState().profileStore);

/**
 * Asks the server for the balances, after whatever may have changed them. "failed" when it does not tell them now; the
 * screens then keep the last known ones. Whoever asks while a call is under way is given the newer answer.
 */
export const refreshMoney = (): Promise<Money> =>
  new Promise((resolve) => {
    const tell = () => resolve(currentMoney());
    const ask = fetchCashProfileDataAction((result) => (result.success ? tell() : resolve({ state: 'failed' })));
    TorvexPlatform.getStoreInstance()?.dispatch(ask);
  });
