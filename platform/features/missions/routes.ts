import type { Mission, MissionPage, MissionStatus } from './mission';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Missions:
        | {
            /** Where the player comes from, as named in analytics. */
            page?: string;
            /** Shows the poker missions. Any truthy value counts. */
            isRakeback?: boolean | string;
            /** Removes the way back, because the poker table has its own. Can't be set by a link. */
            isFromPokerHeader?: boolean | string;
          }
        | undefined;
      /** The mission as the previous page had it. */
      MissionDetails: Mission & { page: MissionPage; missionStatus?: MissionStatus };
    }
  }
}
