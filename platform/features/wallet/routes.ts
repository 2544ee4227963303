declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** False: whatever the screen lies in has a header of its own. */
      MyWallet: { headerShown?: boolean } | undefined;
    }
  }
}

export type {};
