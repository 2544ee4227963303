declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `source`: the configuration's key of the animated tile whose stories are shown, such as "gameLobby". */
      StoryScreen: { source: string } | undefined;
    }
  }
}

export {};
