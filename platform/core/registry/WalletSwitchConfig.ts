import { observable, useObservable } from '@/device/observable';

const isOn = observable(true);

/** Whether to use the GST wallet with its flows and texts, or the classic one. Controlled by the servers. */
export const WalletSwitchConfig = {
  getWalletSwitchEnable: isOn.get,
  setWalletSwitchEnable(value: boolean) {
    if (value !== isOn.get()) isOn.set(value);
  },
};

export const { getWalletSwitchEnable } = WalletSwitchConfig;
/** For components that stay mounted when the wallet changes. */
export const useWalletSwitch = () => useObservable(isOn);
export const onWalletSwitch = isOn.subscribe;
