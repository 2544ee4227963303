import { observable, useObservable } from '@/device/observable';

const hasGstWallet = observable(true);

/**
 * Whether the player has the GST wallet, with its flows and texts, or the classic one. Every server response may change
 * it. Components use `useWalletSwitch`.
 */
export const WalletSwitchConfig = {
  getWalletSwitchEnable: hasGstWallet.get,
  setWalletSwitchEnable(value: boolean) {
    if (value !== hasGstWallet.get()) hasGstWallet.set(value);
  },
};

export const { getWalletSwitchEnable } = WalletSwitchConfig;
/** Returns the same for components, and renders them again when the wallet changes. */
export const useWalletSwitch = () => useObservable(hasGstWallet);
/** Calls a listener when the wallet changes. */
export const onWalletSwitch = hasGstWallet.subscribe;
