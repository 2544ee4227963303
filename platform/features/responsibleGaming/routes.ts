declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** The screen on which players limit their deposits and their time. */
      ResponsibleGaming: undefined;
    }
  }
}

export {};
