import type { Mission, MissionPage } from './mission';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** The mission as the page had it that opened this. */
      MissionDetails: Mission & { page: MissionPage };
    }
  }
}
