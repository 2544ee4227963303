declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `onPressPlayGame`: how to get to the lobby from where the profile was opened. */
      MyProfile: { onPressPlayGame?: () => void } | undefined;
      UpdateProfile: undefined;
      /** `returnToFlow`: the screen that needs the e-mail address. */
      AddEmail: { returnToFlow?: string } | undefined;
      LanguageSelection: { routeName?: string } | undefined;
    }
  }
}

export {};
