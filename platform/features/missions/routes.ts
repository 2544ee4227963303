import type { Mission, MissionPage, MissionStatus } from './mission';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Missions:
        | {
            /** Where the player comes from, as named in analytics. */
            page?: string;
            /** Shows the missions of poker ("rakeback"). Any truthy value counts. */
            isRakeback?: boolean | string;
            /** For poker, another game of the platform: removes the back button. Can't be set by a link. */
            isFromPokerHeader?: boolean | string;
          }
        | undefined;
      /** The mission as the previous page showed it. The screen reloads it if it is active. */
      MissionDetails: Mission & { page: MissionPage; missionStatus?: MissionStatus };
    }
  }
}
