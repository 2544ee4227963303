declare global {
  namespace ReactNavigation {
    interface RootParamList {
      VIPCallSupport: undefined;
    }
  }
}

export {};
