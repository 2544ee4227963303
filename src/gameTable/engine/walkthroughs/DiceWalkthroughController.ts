import { ConfigUtils } from '@/src/core/ConfigUtils';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { TOOL_TIPS } from '../TOOL_TIPS';
import { FtuxController } from './FtuxController';

const { TOOL_TIPS: TIP_EVENT } = EM_UI_EVENTS.GAME_TABLE;
const walkthrough = new FtuxController('DiceWalkthroughController');

/** Shows new players where to roll the dice, until they have done so once. */
export const DiceWalkthroughController = {
  /**
   * The limit turns the walkthrough off if it is 0. Higher ones have no effect, because its matches are not counted.
   */
  isWalkthroughActive: (): boolean => walkthrough.isFtuxEnabled(ConfigUtils.getEmojiFtuxConfig().diceWalkthroughRuns),

  onSelfTurn() {
    if (this.isWalkthroughActive()) uiEventBus.emit(TIP_EVENT, { type: TOOL_TIPS.NEW_DICE_FTUX });
  },

  completeWalkthrough() {
    if (!this.isWalkthroughActive()) return;
    // Hides the tip. `targetType` also ends the spotlight on the die.
    uiEventBus.emit(TIP_EVENT, { type: TOOL_TIPS.NONE, targetType: TOOL_TIPS.NEW_DICE_FTUX });
    walkthrough.completeFtux();
  },
};
