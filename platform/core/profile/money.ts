import { createSelector } from '@reduxjs/toolkit';
import { shallowEqual, useSelector } from 'react-redux';
import { type PlatformState, TorvexPlatform } from '../registry/TorvexPlatform';
import { platformState } from '../store/platformState';
import { BALANCES, type Balances, type ProfileState } from './ProfileState';
import { fetchCashProfileDataAction } from './profileActions';

/** The player's balances. Their state is separate, so that an unknown balance is never shown as 0. */
export type Money = { state: 'unknown' } | { state: 'failed' } | ({ state: 'known' } & Balances);

function moneyOf(profile: ProfileState): Money {
  if (profile.moneyState !== 'known') return { state: profile.moneyState };
  const balances = Object.fromEntries(BALANCES.map((name) => [name, profile[name]])) as unknown as Balances;
  return { state: 'known', ...balances };
}

/** Memoised per profile, because many components select it on every store change. */
const selectMoney = createSelector([(state: PlatformState) => state.profileStore], moneyOf);

/**
 * Returns the balances. `MoneyText` renders one of them, with a placeholder while it is unknown and a button for
 * `refreshMoney` if it failed to load.
 */
export const useMoney = (): Money => useSelector(selectMoney, shallowEqual);

/** Returns the balances to code outside components. */
export const currentMoney = (): Money => moneyOf(platformState().profileStore);

/**
 * Reloads the balances. Call it after anything that may have changed them. Resolves with "failed" if the server doesn't
 * return them; screens then keep the last known ones. A call replaces one that is still running: both get its result.
 */
export const refreshMoney = (): Promise<Money> =>
  new Promise((resolve) => {
    const resolveWithMoney = () => resolve(currentMoney());
    const request = fetchCashProfileDataAction((result) =>
      result.success ? resolveWithMoney() : resolve({ state: 'failed' }),
    );
    TorvexPlatform.getStoreInstance()?.dispatch(request);
  });
