import { ConfigUtils } from '@/src/core/ConfigUtils';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { TOOL_TIPS } from '../TOOL_TIPS';
import { FtuxController } from './FtuxController';

const { TOOL_TIPS: TIP_EVENT } = EM_UI_EVENTS.GAME_TABLE;
const walkthrough = new FtuxController('DiceWalkthroughController');

/** Prompts new players to roll the die, until their first roll. */
export const DiceWalkthroughController = {
  isWalkthroughActive: (): boolean => walkthrough.isFtuxEnabled(ConfigUtils.getEmojiFtuxConfig().diceWalkthroughRuns),

  onSelfTurn() {
    if (this.isWalkthroughActive()) uiEventBus.emit(TIP_EVENT, { type: TOOL_TIPS.NEW_DICE_FTUX });
  },

  completeWalkthrough() {
    if (!this.isWalkthroughActive()) return;
    uiEventBus.emit(TIP_EVENT, { type: TOOL_TIPS.NONE, targetType: TOOL_TIPS.NEW_DICE_FTUX });
    walkthrough.completeFtux();
  },
};
