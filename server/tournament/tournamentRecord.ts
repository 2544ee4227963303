/*
 * Builds the tournament payload that the lobby sends to one player, as plain data without changing
 * the tournament. `tournamentRecord` reads a live tournament and derives its rounds from the plan,
 * while `pastRecord` fills the same shape from fixed data with a single final. Both share
 * `prizeInfo` and `rewardTypeOf`, so prizes and reward type are worked out alike. Standing, reward
 * type and wallet depend on the user, so a record must not be reused for another player.
 */
import type { RestPayloadInit } from '@/protocol/lobbyRest';
import { RoundStatus, TournamentState } from '@/protocol/lobbyValues';
import { prizePool } from '../match/prizePool';
import { rewardTypeOf, walletInfo } from '../matchmaking/termsOf';
import type { World } from '../world';
import type { PastTournament } from './pastTournaments';
import type { Tournament } from './Tournament';

type Init = RestPayloadInit<'CasualTournament'>;

const PAST_SEATS = 64;

/**
 * An empty prize list gives a first prize of 0. `winnersInfo` is the number of prizes as text:
 * [20, 10, 5] gives '3'.
 */
const prizeInfo = (fee: number, prizes: readonly number[], bonusAllowed = 0) => ({
  entryFee: fee,
  bonusAllowed,
  prizePool: prizePool({ prizes }),
  firstPrize: prizes[0] ?? 0,
  winnersInfo: String(prizes.length),
});

/** Builds a tournament's data for one player, for the list and for its own screen. */
export function tournamentRecord(world: World, tournament: Tournament, userId: number): Init {
  const { id, plan, state, totalRounds, seats, opensAt, registrationEndsAt, startsAt } = tournament;
  const { name, desc, gameId, fee, bonusAllowed, prizes, paysCredits, isGuaranteed = false } = plan;
  // Withdrawal closes together with registration. `walletInfo` is spread last, so its fields win
  // over any of the same name above.
  return {
    tournamentId: id,
    gameId,
    desc: { name, desc, rounds: totalRounds, state },
    scheduleInfo: {
      registrationOpenTime: String(opensAt),
      registrationEndTime: String(registrationEndsAt),
      withdrawEndTime: String(registrationEndsAt),
      tournamentStartTime: String(startsAt),
    },
    prizeInfo: prizeInfo(fee, prizes, bonusAllowed),
    fillRate: seats,
    roundsInfo: roundsInfo(tournament),
    userInfo: tournament.standingOf(userId),
    isGuaranteed,
    battleRewardType: rewardTypeOf(world.ledger, userId, paysCredits),
    ...walletInfo(world, userId, plan),
  };
}

/**
 * `roundName` is called detached from the tournament, so it must not rely on `this`.
 */
function roundsInfo({ plan, totalRounds, currentRoundNo, isOver, roundName }: Tournament): Init['roundsInfo'] {
  const { seats, tableSize, prizes, roundMs } = plan;
  const statusOf = (roundNumber: number) => {
    // `isOver` comes first, or the last round played would still count as ongoing.
    if (isOver || roundNumber < currentRoundNo) return RoundStatus.DONE;
    return roundNumber === currentRoundNo ? RoundStatus.ONGOING : RoundStatus.UPCOMING;
  };
  // Starts from the plan's seats, not the filled ones: 64 seats at tables of 4 give 64, 16 and 4
  // players. Rounding up gives an incomplete table a winner too, so 3 players at tables of 2 leave
  // 2.
  let playerCount = seats;
  return Array.from({ length: totalRounds }, (_, index) => {
    const roundNumber = index + 1;
    const winnerCount = Math.ceil(playerCount / tableSize);
    const isFinal = roundNumber === totalRounds;
    const round = {
      roundNumber,
      roundName: roundName(roundNumber),
      playerCount,
      winnerCount,
      matchesCount: winnerCount,
      duration: roundMs,
      status: statusOf(roundNumber),
      positionsInfo: isFinal
        ? prizes.map((prizeReward, place) => ({ position: place + 1, prizesCount: 1, prizeReward }))
        : [{ position: 1, prizesCount: winnerCount, isQualifiedToNextRound: true }],
    };
    // Feeds the next round, so it must follow the building of this one.
    playerCount = winnerCount;
    return round;
  });
}

/** Builds the data of an invented tournament, which has a single round. */
export function pastRecord({ ledger }: World, past: PastTournament, userId: number, startedAtMs: number): Init {
  // Without `won`, the player counts as no winner and the amount is 0.
  const { id, name, desc, fee, prizes, paysCredits, state, userState, won = 0 } = past;
  const startedAt = String(startedAtMs);
  return {
    tournamentId: id,
    // The 4-minute variant.
    gameId: 300,
    desc: { name, desc, rounds: 1, state },
    scheduleInfo: {
      registrationOpenTime: startedAt,
      registrationEndTime: startedAt,
      withdrawEndTime: startedAt,
      tournamentStartTime: startedAt,
    },
    prizeInfo: prizeInfo(fee, prizes),
    fillRate: { totalSeats: PAST_SEATS, filledSeats: state === TournamentState.CANCELLED ? 3 : PAST_SEATS },
    roundsInfo: [
      {
        roundNumber: 1,
        roundName: 'Final',
        positionsInfo: prizes.map((prizeReward, place) => ({ position: place + 1, prizesCount: 1, prizeReward })),
      },
    ],
    userInfo: { userState, isTournamentWinner: won > 0, winAmount: won },
    battleRewardType: rewardTypeOf(ledger, userId, paysCredits),
  };
}
