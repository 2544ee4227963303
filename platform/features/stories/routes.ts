declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `source`: the tile whose stories are shown. */
      StoryScreen: { source: string } | undefined;
    }
  }
}

export {};
