declare global {
  namespace ReactNavigation {
    interface RootParamList {
      GameTable: { battleURL: string };
    }
  }
}

export {};
