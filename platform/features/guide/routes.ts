import type { GuideParams } from './guidePage';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Guide: GuideParams | undefined;
    }
  }
}
