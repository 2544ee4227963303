import { WebSocket } from 'ws';
import { store } from '@/src/app/store';
import { clientReadyAction, pawnSelectionAction, rollDiceAction } from '@/src/gameTable/engine/clientActions';
import { connectGameTable } from '@/src/gameTable/engine/connectGameTable';
import { gameTableVariables } from '@/src/gameTable/engine/gameTableVariables';
import { extractBattleIdFromWsUrl } from '@/src/network/tableFunctions';

/** A browser's socket says no more of an error that nobody listens to; Node's would end the process. */
class BrowserLikeSocket extends WebSocket {
  constructor(url: string) {
    super(url);
    this.on('error', () => {});
  }
}
Object.assign(globalThis, { WebSocket: BrowserLikeSocket });

/** After this an action counts as lost, and the player tries again, as people do. */
const RETRY_MS = 150;

const table = () => store.getState().gameTable;

/** Plays a match with the app's own engine and store, as the screens would. */
export class EnginePlayer {
  private readonly ticks = setInterval(() => this.act(), 20);
  private lastAction = '';
  private lastActionAt = 0;

  /** `beforeAct` may cut the line right after an action: it is called when one was sent. */
  constructor(
    battleURL: string,
    private readonly onAction: () => void = () => {},
  ) {
    gameTableVariables.BattleId = extractBattleIdFromWsUrl(battleURL) ?? '';
    connectGameTable(battleURL);
  }

  async result() {
    await until(() => table().gameResult.endGameInfo !== undefined);
    return table().gameResult;
  }

  stop() {
    clearInterval(this.ticks);
  }

  private act() {
    const { gameState, turnInfo, userInfo, pawns, pawnsList } = table();
    const { isDiceRevealed, isTurnProcessed, isPawnMovementPossible } = gameState.servVars;
    if (gameState.gameState === 0) this.once('ready', clientReadyAction);
    if (!gameState.gameState || turnInfo.playerId !== userInfo.playerId || isTurnProcessed === 'true') return;
    if (isDiceRevealed !== 'true') {
      this.once(`roll ${turnInfo.turnId}`, rollDiceAction);
    } else if (isPawnMovementPossible !== 'false') {
      const choice = pawnsList.filter((id) => pawns[id]?.servVars.canSelect === 'true');
      const pawn = choice[Math.floor(Math.random() * choice.length)];
      if (pawn) this.once(`pick ${turnInfo.turnId}`, () => pawnSelectionAction(pawn));
    }
  }

  private once(action: string, run: () => void) {
    if (action === this.lastAction && Date.now() - this.lastActionAt < RETRY_MS) return;
    this.lastAction = action;
    this.lastActionAt = Date.now();
    run();
    this.onAction();
  }
}

export async function until(isTrue: () => boolean, longestMs = 20_000) {
  const end = Date.now() + longestMs;
  while (!isTrue()) {
    if (Date.now() > end) throw new Error(`Waited ${longestMs} ms in vain for ${isTrue}`);
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
}
