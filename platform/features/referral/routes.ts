declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** The refer-and-earn screen. As a tab of Home, it has no header of its own (`headerShown: false`). */
      InviteFriends: { headerShown?: boolean } | undefined;
    }
  }
}

export {};
