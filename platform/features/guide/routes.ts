import type { GuideParams } from './guidePage';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** A page of the product's website, such as help or a policy. */
      Guide: GuideParams | undefined;
    }
  }
}
