import { observable, useObservable } from '@/device/observable';

const hasGstWallet = observable(true);

/** Whether the player has the GST wallet or the classic one. Every server response may change it. */
export const WalletSwitchConfig = {
  getWalletSwitchEnable: hasGstWallet.get,
  setWalletSwitchEnable(value: boolean) {
    if (value !== hasGstWallet.get()) hasGstWallet.set(value);
  },
};

export const { getWalletSwitchEnable } = WalletSwitchConfig;
export const useWalletSwitch = () => useObservable(hasGstWallet);
export const onWalletSwitch = hasGstWallet.subscribe;
