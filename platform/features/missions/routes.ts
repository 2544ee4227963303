import type { Mission, MissionPage, MissionStatus } from './mission';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Missions:
        | {
            /** Where the player comes from, as the reports name it. */
            page?: string;
            /** The missions of poker. Any true value counts. */
            isRakeback?: boolean | string;
            /** There is no way back but the poker table's own. A link cannot say so. */
            isFromPokerHeader?: boolean | string;
          }
        | undefined;
      /** The mission as the page had it that opened this. */
      MissionDetails: Mission & { page: MissionPage; missionStatus?: MissionStatus };
    }
  }
}
