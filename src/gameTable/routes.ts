declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** Without parameters, the screen shows the match that the lobby has found. */
      GameTable: { battleURL: string } | undefined;
    }
  }
}

export {};
