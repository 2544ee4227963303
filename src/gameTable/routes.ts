declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /**
       * The screen of a battle. `battleURL` is the table's address if the match was opened by a link. Without it, the screen
       * shows the match that the lobby has found.
       */
      GameTable: { battleURL: string } | undefined;
    }
  }
}

export {};
