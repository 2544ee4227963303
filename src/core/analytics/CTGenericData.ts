import { APP_VERSION } from '../environment';
import { VariantTypes } from './VariantTypes';

/** Properties that the game adds to each of its analytics events. */
export const CTGenericData = {
  game: VariantTypes.CLASSIC_VEVO,
  sportType: 'Casual',
  appVersion: APP_VERSION,
  /** Always null, as the bundle's version is unknown at start-up. The event CODE_PUSH_VERSION_SET reports it later. */
  codePushVersion: null,
} as const;
