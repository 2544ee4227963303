import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import type { GameTip } from './GameTableState';
import { GAME_TABLE_ACTIONS } from './gameTableSlice';
import { onTableCleared } from './onTableCleared';

class Queue<Item> {
  private items: Item[] = [];

  enqueue(item: Item) {
    this.items.push(item);
  }

  dequeue(): Item | undefined {
    return this.items.shift();
  }

  peek(): Item | undefined {
    return this.items[0];
  }

  clear() {
    this.items = [];
  }

  get length() {
    return this.items.length;
  }
}

/** The tips from the server that wait to be shown. `GameTableTips` takes them out while `triggerTipsQueue` is true. */
export const tipsQueue = new Queue<GameTip>();

/** Adds a tip and, if none is being shown, starts the display. */
export function queueTip(tip: GameTip) {
  if (tip.isImmediate) tipsQueue.clear();
  tipsQueue.enqueue(tip);
  if (!store.getState().gameTable.triggerTipsQueue) sendAction(GAME_TABLE_ACTIONS.TRIGGER_TIPS_QUEUE_DISPLAY, true);
}

onTableCleared(() => tipsQueue.clear());
