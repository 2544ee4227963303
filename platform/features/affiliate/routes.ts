import type { Earning } from './records';

/** Whose settlements are shown, with what its card has told. */
export interface GameCardFacts {
  id?: number;
  name?: string;
  image?: string;
  followers?: number;
  earning?: number;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `disableJoin`: nobody can join from here. */
      BecomeAnInfluencer: { disableJoin?: boolean } | undefined;
      SubmitProfile: undefined;
      VellionHome: { headerShown?: boolean } | undefined;
      PersonalDetails: undefined;
      LifetimeSettlement: undefined;
      MatchSettlements: GameCardFacts;
      /** With a match it tells of that one, else of a whole game. */
      SettlementDetails: GameCardFacts & { gameType?: number; matchDetails?: Earning };
    }
  }
}
