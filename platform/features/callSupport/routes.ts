declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** Phone support for regular players. */
      VIPCallSupport: undefined;
    }
  }
}

export {};
