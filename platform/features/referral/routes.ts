declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** False as a tab of Home, which has its own header. */
      InviteFriends: { headerShown?: boolean } | undefined;
    }
  }
}

export {};
