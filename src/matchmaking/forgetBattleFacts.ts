import { removeGenericProperties } from '@/platform';

/** Reports name these of a battle with every event, as long as it lasts. */
const OF_THE_BATTLE = ['battleId', 'entryFee', 'bonus', 'sufficientBalance', 'isTimedTable', 'templateStatus', 'index'];

export const forgetBattleFacts = () => removeGenericProperties(OF_THE_BATTLE);
