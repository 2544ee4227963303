import { useEffect, useEffectEvent } from 'react';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { openUnasked } from '@/src/core/dialogs/lobbyDialogs';
import { IS_FREE_APP } from '@/src/core/environment';
import { FtuxHandler } from '../FtuxHandler';
import type { BattleKind } from './battleKind';

/** Tells once what contests are, when a player first sees one. */
export function useContestIntro({ battleID: battleId, showIntro }: BattleTile, kind: BattleKind) {
  const introduce = useEffectEvent(() => {
    if (IS_FREE_APP || kind === 'battle' || !showIntro) return;
    const source = 'GAME LOBBY';
    if (kind === 'instant') {
      const show = () => openUnasked('CONTEST_CONFIRMATION', { battleId, source, isIntro: true });
      void FtuxHandler.requestAction('INSTANT_CONTEST_INTRO', show);
    } else {
      void FtuxHandler.requestAction('KESTRIN_INTRO', () => openUnasked('CONTEST_INTRO', { battleId, source }));
    }
  });
  useEffect(() => introduce(), []);
}
