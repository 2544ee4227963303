declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `battleURL` is the table's address from a link. Without it, the screen shows the lobby's match. */
      GameTable: { battleURL: string } | undefined;
    }
  }
}

export {};
