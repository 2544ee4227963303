/** The parameters of the tournaments' screens: the table of a round, and the details of a tournament. */
declare global {
  namespace ReactNavigation {
    interface RootParamList {
      TournamentTable: { tournamentBattleUrl: string };
      TournamentCardDetail: { id: string; gameid: number };
    }
  }
}

export {};
