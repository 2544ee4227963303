import { APP_VERSION } from '../environment';
import { VariantTypes } from './VariantTypes';

/** Sent with every event of the game. */
export const CTGenericData = {
  game: VariantTypes.CLASSIC_VEVO,
  sportType: 'Casual',
  appVersion: APP_VERSION,
  /** Not known yet when the app starts; the event CODE_PUSH_VERSION_SET carries it. */
  codePushVersion: null,
} as const;
