import type { SeenTerms } from '@/protocol/lobbyRecords';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `seen` is false if the search is already running. */
      GameSearch: { battleId: number | string; seen: SeenTerms | false };
    }
  }
}
