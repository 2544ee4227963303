import type { SeenTerms } from '@/protocol/lobbyRecords';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** Without terms the search runs already. */
      GameSearch: { battleId: number | string; seen: SeenTerms | false };
    }
  }
}
