import { useEffect, useEffectEvent } from 'react';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { openUnprompted } from '@/src/core/dialogs/lobbyDialogs';
import { IS_FREE_APP } from '@/src/core/environment';
import { FtuxHandler } from '../FtuxHandler';
import type { BattleKind } from './battleKind';

/** Explains contests when the play button of one appears. `FtuxHandler` limits how often this happens. */
export function useContestIntro({ battleID: battleId, showIntro }: BattleTile, kind: BattleKind) {
  const introduce = useEffectEvent(() => {
    if (IS_FREE_APP || kind === 'battle' || !showIntro) return;
    const source = 'GAME LOBBY';
    if (kind === 'instant') {
      const show = () => openUnprompted('CONTEST_CONFIRMATION', { battleId, source, isIntro: true });
      void FtuxHandler.requestAction('INSTANT_CONTEST_INTRO', show);
    } else {
      void FtuxHandler.requestAction('KESTRIN_INTRO', () => openUnprompted('CONTEST_INTRO', { battleId, source }));
    }
  });
  useEffect(() => introduce(), []);
}
