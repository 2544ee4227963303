import { removeGenericProperties } from '@/platform';

/** The battle's properties that are attached to all analytics events while it lasts. */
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
