declare global {
  namespace ReactNavigation {
    interface RootParamList {
      GameTable: undefined;
    }
  }
}

export {};
