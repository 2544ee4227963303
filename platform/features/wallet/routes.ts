declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `headerShown`: false if the surrounding screen has its own header. */
      MyWallet: { headerShown?: boolean } | undefined;
    }
  }
}

export type {};
