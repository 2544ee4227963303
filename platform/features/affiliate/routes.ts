import type { Earning } from './records';

/** The game whose settlements are shown, with the data from its card. */
export interface GameCardData {
  id?: number;
  name?: string;
  image?: string;
  followers?: number;
  earning?: number;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `disableJoin` disables the button to join. */
      BecomeAnInfluencer: { disableJoin?: boolean } | undefined;
      SubmitProfile: undefined;
      VellionHome: { headerShown?: boolean } | undefined;
      PersonalDetails: undefined;
      LifetimeSettlement: undefined;
      MatchSettlements: GameCardData;
      /** With `matchDetails` it shows that match, otherwise a whole game. */
      SettlementDetails: GameCardData & { gameType?: number; matchDetails?: Earning };
    }
  }
}
