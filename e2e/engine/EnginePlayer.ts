import { WebSocket } from 'ws';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import {
  clientReadyAction,
  pawnSelectionAction,
  rollDiceAction,
} from '@/src/gameTable/engine/connection/clientActions';
import { connectGameTable } from '@/src/gameTable/engine/connection/connectGameTable';
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import { gameTableVariables } from '@/src/gameTable/engine/gameTableVariables';
import { onPawnLanded } from '@/src/gameTable/engine/pendingCaptures';
import { extractBattleIdFromWsUrl } from '@/src/gameTable/engine/tableFunctions';

/** Ignores errors that have no listener, as a browser's socket does. In Node they would end the process. */
class BrowserLikeSocket extends WebSocket {
  static openedCount = 0;

  constructor(url: string) {
    super(url);
    BrowserLikeSocket.openedCount += 1;
    this.on('error', () => {});
  }
}
Object.assign(globalThis, { WebSocket: BrowserLikeSocket });

/** If an action has had no effect after this time, the player repeats it, as a person would. */
const RETRY_MS = 150;

const table = () => store.getState().gameTable;

/** Plays a match with the app's own engine and store, in place of the screens and a person. Its moves are random. */
export class EnginePlayer {
  private readonly actTimer = setInterval(() => this.act(), 10);
  private readonly unsubscribe = store.subscribe(() => this.landPawns());
  private readonly socketsBefore = BrowserLikeSocket.openedCount;
  private previousPawns = table().pawns;
  private lastAction = '';
  private lastActionAt = 0;

  constructor(
    battleURL: string,
    /** Called after each action, even if there was no connection to send it. */
    private readonly onAction: () => void = () => {},
  ) {
    sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
    gameTableVariables.BattleId = extractBattleIdFromWsUrl(battleURL) ?? '';
    connectGameTable(battleURL);
  }

  get connectionCount() {
    return BrowserLikeSocket.openedCount - this.socketsBefore;
  }

  async result() {
    await until(() => table().gameResult.endGameInfo !== undefined);
    return table().gameResult;
  }

  /** Disconnects without notifying the server, as closing the page does. */
  stop() {
    clearInterval(this.actTimer);
    this.unsubscribe();
    gameTableVariables.GameTableWebsocketManager?.disposeWS();
  }

  private act() {
    const { gameState, turnInfo, userInfo, pawns, pawnsList, diceRolled } = table();
    const { isDiceRevealed, isTurnProcessed } = gameState.servVars;
    // `gameState.gameState` is undefined until the table has loaded, and 0 until the match has started.
    if (gameState.gameState === 0) this.doOnce('ready', clientReadyAction);
    if (!gameState.gameState || turnInfo.playerId !== userInfo.playerId || isTurnProcessed === 'true') return;
    if (isDiceRevealed !== 'true') {
      this.doOnce(`roll ${turnInfo.turnId}`, () => {
        sendAction(GAME_TABLE_ACTIONS.UPDATE_DICE_ROLLED, { diceRolled: true });
        rollDiceAction();
      });
    } else if (diceRolled) {
      // `diceRolled` is true from this player's roll until the next turn.
      const movablePawns = pawnsList.filter((id) => pawns[id]?.servVars.canSelect === 'true');
      const pawn = movablePawns[Math.floor(Math.random() * movablePawns.length)];
      if (pawn) this.doOnce(`pick ${turnInfo.turnId}`, () => pawnSelectionAction(pawn));
    }
  }

  /** Runs the action, unless it was also the previous one and may still have an effect. */
  private doOnce(action: string, run: () => void) {
    if (action === this.lastAction && Date.now() - this.lastActionAt < RETRY_MS) return;
    this.lastAction = action;
    this.lastActionAt = Date.now();
    run();
    this.onAction();
  }

  /** Reports moved pawns as landed, as the board does after their animation. Captures wait for that. */
  private landPawns() {
    const { pawns } = table();
    const moved = Object.keys(pawns).filter((id) => pawns[id]?.positionId !== this.previousPawns[id]?.positionId);
    this.previousPawns = pawns;
    for (const id of moved) setTimeout(() => onPawnLanded(id), 1);
  }
}

export async function until(isTrue: () => boolean | Promise<boolean>, timeoutMs = 20_000) {
  const end = Date.now() + timeoutMs;
  while (!(await isTrue())) {
    if (Date.now() > end) throw new Error(`Still not true after ${timeoutMs} ms: ${isTrue}`);
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
}
