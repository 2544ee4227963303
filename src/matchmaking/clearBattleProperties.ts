import { removeGenericProperties } from '@/platform';

/** Properties of the current battle, which are attached to all analytics events while it lasts. */
const BATTLE_PROPERTIES = [
  'battleId',
  'entryFee',
  'bonus',
  'sufficientBalance',
  'isTimedTable',
  'templateStatus',
  'index',
];

export const clearBattleProperties = () => removeGenericProperties(BATTLE_PROPERTIES);
