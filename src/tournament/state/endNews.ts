import { getCommaSeparatedNumber, roundTo2 } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { BATTLE_REWARD_TYPE, TournamentState, UserTournamentState } from '@/protocol/lobbyValues';

const { JOINED, IN_WAITLIST, ELIMINATED, USER_SETTLED } = UserTournamentState;
const { INIT, REGISTRATION_STARTED, CANCELLED } = TournamentState;

const refundOf = ({ prizeInfo }: CasualTournament) => (prizeInfo?.entryFee ? ' Your buy-in is back.' : '');

/** Whether the buy-in is back tells only the server: rounds may have been played by then. */
export function calledOff(tournament: CasualTournament): string {
  const isRefunded = tournament.userInfo?.userState === USER_SETTLED;
  return `${tournament.desc?.name} was called off.${isRefunded ? refundOf(tournament) : ''}`;
}

/** Money of a tournament that has come, or come back, since `before` without a press of the player. */
export function endNews(before: CasualTournament, now: CasualTournament): string | undefined {
  const { desc, userInfo, battleRewardType } = now;
  const [stateBefore, state] = [before.desc?.state ?? INIT, desc?.state ?? INIT];
  if (userInfo?.isTournamentWinner && !before.userInfo?.isTournamentWinner) {
    const isCredits = battleRewardType === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
    const prize = getCommaSeparatedNumber(roundTo2(userInfo.winAmount), !isCredits);
    return `You have won ${prize}${isCredits ? ' credits' : ''} in ${desc?.name}.`;
  }
  const userBefore = before.userInfo?.userState;
  const wasOpen = stateBefore <= REGISTRATION_STARTED;
  // Who has waited in vain has the buy-in back since the registration ended.
  const wasIn = userBefore === JOINED || (userBefore === IN_WAITLIST && wasOpen);
  // Who was out by then gets nothing back.
  const isOut = userInfo?.userState === ELIMINATED;
  if (wasIn && !isOut && state === CANCELLED) return calledOff(now);
  const isClosed = wasOpen && state > REGISTRATION_STARTED;
  if (!isClosed || userInfo?.userState !== IN_WAITLIST) return undefined;
  return `No seat became free in ${desc?.name}.${refundOf(now)}`;
}
