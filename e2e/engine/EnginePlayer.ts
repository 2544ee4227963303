import { WebSocket } from 'ws';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import { gameTableVariables } from '@/src/gameTable/engine/gameTableVariables';
import { clientReadyAction, pawnSelectionAction, rollDiceAction } from '@/src/gameTable/engine/line/clientActions';
import { connectGameTable } from '@/src/gameTable/engine/line/connectGameTable';
import { pawnLanded } from '@/src/gameTable/engine/parkedCaptures';
import { extractBattleIdFromWsUrl } from '@/src/gameTable/engine/tableFunctions';

/** A browser's socket says no more of an error that nobody listens to; Node's would end the process. */
class BrowserLikeSocket extends WebSocket {
  static opened = 0;

  constructor(url: string) {
    super(url);
    BrowserLikeSocket.opened += 1;
    this.on('error', () => {});
  }
}
Object.assign(globalThis, { WebSocket: BrowserLikeSocket });

/** After this an action counts as lost, and the player tries again, as people do. */
const RETRY_MS = 150;

const table = () => store.getState().gameTable;

/** Plays a match with the app's own engine and store, doing what the screens and a person would. */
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

  /** Closes the page: nothing is said to the server. */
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
    for (const id of moved) setTimeout(() => pawnLanded(id), 1);
  }
}

export async function until(isTrue: () => boolean | Promise<boolean>, longestMs = 20_000) {
  const end = Date.now() + longestMs;
  while (!(await isTrue())) {
    if (Date.now() > end) throw new Error(`Waited ${longestMs} ms in vain for ${isTrue}`);
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
}
