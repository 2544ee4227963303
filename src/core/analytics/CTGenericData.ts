import { APP_VERSION } from '../environment';
import { VariantTypes } from './VariantTypes';

/** Properties that the game adds to each of its analytics events. */
export const CTGenericData = {
  game: VariantTypes.CLASSIC_VEVO,
  sportType: 'Casual',
  appVersion: APP_VERSION,
  /**
   * The version of the over-the-air update. Unknown when the app starts, so it has its own event,
   * CODE_PUSH_VERSION_SET.
   */
  codePushVersion: null,
} as const;
