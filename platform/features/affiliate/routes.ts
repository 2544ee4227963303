import type { Earning } from './records';

/** The game or match whose settlements a screen shows, with the data from the card that was tapped. */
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
      /** `disableJoin` disables the button to join. Only links can set it. */
      BecomeAnInfluencer: { disableJoin?: boolean } | undefined;
      SubmitProfile: undefined;
      /** False hides the header. */
      VellionHome: { headerShown?: boolean } | undefined;
      PersonalDetails: undefined;
      LifetimeSettlement: undefined;
      MatchSettlements: GameCardData;
      /** Shows the fantasy match in `matchDetails` or, without it, a whole game. */
      SettlementDetails: GameCardData & { gameType?: number; matchDetails?: Earning };
    }
  }
}
