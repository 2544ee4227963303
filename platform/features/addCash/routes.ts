declare global {
  namespace ReactNavigation {
    interface RootParamList {
      AddCash: { amount?: string } | undefined;
    }
  }
}

export {};
