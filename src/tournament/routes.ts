declare global {
  namespace ReactNavigation {
    interface RootParamList {
      TournamentTable: { tournamentBattleUrl: string };
      TournamentCardDetail: { id: string; gameid: number };
    }
  }
}

export {};
