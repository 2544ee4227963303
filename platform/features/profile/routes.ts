declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `onPressPlayGame`: opens the lobby. Called by the buttons to play. */
      MyProfile: { onPressPlayGame?: () => void } | undefined;
      UpdateProfile: undefined;
      /** `returnToFlow`: the screen to return to afterwards, which needs the e-mail address. Otherwise the profile. */
      AddEmail: { returnToFlow?: string } | undefined;
      /** `routeName`: where the screen was opened from. Currently unused. */
      LanguageSelection: { routeName?: string } | undefined;
    }
  }
}

export {};
