import type { SeenFee } from '@/src/lobby/entry/feeNews';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** Without a fee the search runs already. */
      GameSearch: { battleId: number | string; seenFee: SeenFee | false };
    }
  }
}
