declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** Without `callJoinApi` the search runs already. */
      GameSearch: { battleId: number | string; callJoinApi: boolean };
    }
  }
}

export {};
