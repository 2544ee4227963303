declare global {
  namespace ReactNavigation {
    interface RootParamList {
      ResponsibleGaming: undefined;
    }
  }
}

export {};
