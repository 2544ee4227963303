let isOn = true;

/** While on, the app uses the GST wallet with its flows and texts; otherwise the classic ones. Servers switch it. */
export const WalletSwitchConfig = {
  getWalletSwitchEnable: (): boolean => isOn,
  setWalletSwitchEnable(value: boolean) {
    isOn = value;
  },
};

export const { getWalletSwitchEnable } = WalletSwitchConfig;
