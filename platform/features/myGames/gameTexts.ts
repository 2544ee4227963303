import { APP_TYPE } from '@/platform/core/constants';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getSignedCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import type { GameRecord } from './calls';

/** Either part may be missing. */
export const titleOf = ({ title1, title2 }: GameRecord) => [title1, title2].filter(Boolean).join(' • ');

/** Rummy also counts results in points, so its app leaves out the rupee sign. */
export const netAmount = (amount: number) =>
  getSignedCommaSeparatedNumber(amount, TorvexPlatform.getAppType() !== APP_TYPE.RUMMY).trim();
