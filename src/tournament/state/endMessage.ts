import { getCommaSeparatedNumber, roundTo2 } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { BATTLE_REWARD_TYPE, TournamentState, UserTournamentState } from '@/protocol/lobbyValues';

const { JOINED, IN_WAITLIST, ELIMINATED, USER_SETTLED } = UserTournamentState;
const { INIT, REGISTRATION_STARTED, CANCELLED } = TournamentState;

const refundNote = ({ prizeInfo }: CasualTournament) => (prizeInfo?.entryFee ? ' Your buy-in is back.' : '');

/** Returns the message about a cancellation. It mentions the refund only if the server reports one. */
export function cancellationMessage(tournament: CasualTournament): string {
  const isRefunded = tournament.userInfo?.userState === USER_SETTLED;
  return `${tournament.desc?.name} was called off.${isRefunded ? refundNote(tournament) : ''}`;
}

/** Returns the message about a prize, refund or cancellation that has happened between two records of a tournament. */
export function endMessage(before: CasualTournament, now: CasualTournament): string | undefined {
  const { desc, userInfo, battleRewardType } = now;
  const [stateBefore, state] = [before.desc?.state ?? INIT, desc?.state ?? INIT];
  if (userInfo?.isTournamentWinner && !before.userInfo?.isTournamentWinner) {
    const isCredits = battleRewardType === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
    const prize = getCommaSeparatedNumber(roundTo2(userInfo.winAmount), !isCredits);
    return `You have won ${prize}${isCredits ? ' credits' : ''} in ${desc?.name}.`;
  }
  const userBefore = before.userInfo?.userState;
  const wasOpen = stateBefore <= REGISTRATION_STARTED;
  // Players who were still on the waitlist got their buy-in back when the registration ended.
  const hadPlace = userBefore === JOINED || (userBefore === IN_WAITLIST && wasOpen);
  // Players who had already been eliminated get no refund, so the cancellation doesn't concern them.
  const isEliminated = userInfo?.userState === ELIMINATED;
  if (hadPlace && !isEliminated && state === CANCELLED) return cancellationMessage(now);
  const isClosed = wasOpen && state > REGISTRATION_STARTED;
  if (!isClosed || userInfo?.userState !== IN_WAITLIST) return undefined;
  return `No seat became free in ${desc?.name}.${refundNote(now)}`;
}
