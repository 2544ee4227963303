declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `onPressPlayGame`: how the lobby is reached from where the profile was opened. */
      MyProfile: { onPressPlayGame?: () => void } | undefined;
      UpdateProfile: undefined;
      /** `returnToFlow`: the screen that waits for the address. */
      AddEmail: { returnToFlow?: string } | undefined;
      LanguageSelection: { routeName?: string } | undefined;
    }
  }
}

export {};
