/** Parameters of the refer-and-earn screen. */
declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** A tab lies under the header of Home. */
      InviteFriends: { headerShown?: boolean } | undefined;
    }
  }
}

export {};
