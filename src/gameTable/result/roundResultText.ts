import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import type { PlayerResult, TournamentInfo } from '../engine/GameTableState';
import { WINNER_LOOSER_TEXTS } from './WINNER_LOOSER_TEXTS';

interface RoundResultText {
  text: string;
  /** The text after the player's prize. If it is missing, no prize is shown; "" means a prize without text after it. */
  afterPrize?: string;
  /** Whether to highlight the message. */
  isGood: boolean;
}

/** Returns the message that says what the end of a round means for the player. */
export function roundResultText(
  { resultType, winAmount = 0, position }: Partial<PlayerResult>,
  { name, totalRounds, currentRoundNo, nextRoundName }: Partial<TournamentInfo>,
): RoundResultText | undefined {
  const isFinal = totalRounds === currentRoundNo;
  switch (resultType ?? BATTLE_RESULT_TYPE.NO_RESULT) {
    case BATTLE_RESULT_TYPE.WIN:
      return isFinal
        ? { text: `Congrats! You are the winner of ${name} and won grand prize of `, afterPrize: '', isGood: true }
        : { text: `Yay! You’ve made it to\n${nextRoundName}`, isGood: true };
    case BATTLE_RESULT_TYPE.TIE:
      return { text: WINNER_LOOSER_TEXTS.TIE, isGood: true };
    case BATTLE_RESULT_TYPE.LOST:
    case BATTLE_RESULT_TYPE.AUTO_FORFEIT:
      if (winAmount <= 0) {
        return { text: 'Unfortunately, You got eliminated. Thanks for participating', isGood: false };
      }
      return isFinal
        ? { text: `Good Job! You finished ${position} in ${name} and won prize\nof `, afterPrize: '', isGood: true }
        : { text: 'Unfortunately, You got eliminated. But hey! You won ', afterPrize: ' Good Job!', isGood: false };
    case BATTLE_RESULT_TYPE.CANCELLED:
      return { text: WINNER_LOOSER_TEXTS.MATCH_HAS_BEEN_CANCELLED, isGood: false };
    case BATTLE_RESULT_TYPE.NO_RESULT:
      return { text: WINNER_LOOSER_TEXTS.NO_RESULT, isGood: false };
    case BATTLE_RESULT_TYPE.KICKED_OUT:
      return { text: WINNER_LOOSER_TEXTS.KICKED_OUT, isGood: false };
    // A player who has left the match.
    default:
      return undefined;
  }
}
