import type { SeenTerms } from '@/protocol/lobbyRecords';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** The search screen. `seenTerms` is missing if the server is already searching; see `openSearch.ts`. */
      GameSearch: { battleId: number | string; seenTerms?: SeenTerms };
    }
  }
}
