// Currently unused: the result page has its own texts, in `WINNER_LOOSER_TEXTS.ts`.

import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';

export const GAME_END_TEXT: Readonly<Partial<Record<BATTLE_RESULT_TYPE, string>>> = {
  [BATTLE_RESULT_TYPE.WIN]: 'YAY! CONGRATULATIONS, YOU WON!',
  [BATTLE_RESULT_TYPE.LOST]: 'WELL PLAYED',
  [BATTLE_RESULT_TYPE.TIE]: 'IT WAS A TIE',
  [BATTLE_RESULT_TYPE.CANCELLED]: 'MATCH CANCELLED',
  [BATTLE_RESULT_TYPE.AUTO_FORFEIT]: 'YOU LOST',
};
