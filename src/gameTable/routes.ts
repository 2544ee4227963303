declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** Without an address: the match that the lobby has found. */
      GameTable: { battleURL: string } | undefined;
    }
  }
}

export {};
