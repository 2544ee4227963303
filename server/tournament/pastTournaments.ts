import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';

/** An invented tournament that every new player has already joined. Amounts in rupees. */
export interface PastTournament {
  id: number;
  name: string;
  desc: string;
  fee: number;
  prizes: number[];
  paysCredits?: boolean;
  state: TournamentState;
  userState: UserTournamentState;
  /** The player's prize. */
  won?: number;
}

export const PAST_TOURNAMENTS = {
  lost: {
    id: 3_000_000_001,
    name: 'Marathon Monday',
    desc: 'Still being played',
    fee: 0,
    prizes: [50, 25],
    paysCredits: true,
    state: TournamentState.TS_ONGOING,
    userState: UserTournamentState.ELIMINATED,
  },
  won: {
    id: 3_000_000_002,
    name: 'Welcome Cup',
    desc: 'A first win for everybody',
    fee: 0,
    prizes: [5],
    paysCredits: true,
    state: TournamentState.SETTLED,
    userState: UserTournamentState.USER_SETTLED,
    won: 5,
  },
  cancelled: {
    id: 3_000_000_003,
    name: 'Rainy Day',
    desc: 'Too few players came',
    fee: 10,
    prizes: [300, 150],
    state: TournamentState.CANCELLED,
    userState: UserTournamentState.USER_SETTLED,
  },
} as const satisfies Record<string, PastTournament>;

/** Returns the reference of a tournament's entries in the ledger. */
export const tournamentReference = (id: number) => `tournament ${id}`;
