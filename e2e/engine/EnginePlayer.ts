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
  static opened = 0;

  constructor(url: string) {
    super(url);
    BrowserLikeSocket.opened += 1;
    this.on('error', () => {});
  }
}
Object.assign(globalThis, { WebSocket: BrowserLikeSocket });

/** After this time an action counts as lost, and the player repeats it, as a person would. */
const RETRY_MS = 150;

const table = () => store.getState().gameTable;

/** Plays a match with the app's own engine and store, in place of the screens and a person. */
export class EnginePlayer {
  private readonly ticks = setInterval(() => this.act(), 10);
  private readonly unsubscribe = store.subscribe(() => this.landPawns());
  private readonly openedBefore = BrowserLikeSocket.opened;
  private pawns = table().pawns;
  private lastAction = '';
  private lastActionAt = 0;

  constructor(
    battleURL: string,
    /** Called after each action that was sent. */
    private readonly onAction: () => void = () => {},
  ) {
    sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
    gameTableVariables.BattleId = extractBattleIdFromWsUrl(battleURL) ?? '';
    connectGameTable(battleURL);
  }

  get connections() {
    return BrowserLikeSocket.opened - this.openedBefore;
  }

  async result() {
    await until(() => table().gameResult.endGameInfo !== undefined);
    return table().gameResult;
  }

  /** Disconnects without notifying the server, as closing the page does. */
  stop() {
    clearInterval(this.ticks);
    this.unsubscribe();
    gameTableVariables.GameTableWebsocketManager?.disposeWS();
  }

  private act() {
    const { gameState, turnInfo, userInfo, pawns, pawnsList, diceRolled } = table();
    const { isDiceRevealed, isTurnProcessed } = gameState.servVars;
    if (gameState.gameState === 0) this.once('ready', clientReadyAction);
    if (!gameState.gameState || turnInfo.playerId !== userInfo.playerId || isTurnProcessed === 'true') return;
    if (isDiceRevealed !== 'true') {
      this.once(`roll ${turnInfo.turnId}`, () => {
        sendAction(GAME_TABLE_ACTIONS.UPDATE_DICE_ROLLED, { diceRolled: true });
        rollDiceAction();
      });
    } else if (diceRolled) {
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

  private landPawns() {
    const { pawns } = table();
    const moved = Object.keys(pawns).filter((id) => pawns[id]?.positionId !== this.pawns[id]?.positionId);
    this.pawns = pawns;
    for (const id of moved) setTimeout(() => onPawnLanded(id), 1);
  }
}

export async function until(isTrue: () => boolean | Promise<boolean>, timeoutMs = 20_000) {
  const end = Date.now() + timeoutMs;
  while (!(await isTrue())) {
    if (Date.now() > end) throw new Error(`Waited ${timeoutMs} ms in vain for ${isTrue}`);
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
}
