import { APP_TYPE } from '@/platform/core/constants';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getSignedCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import type { GameRecord } from './calls';

/** Returns a game's title, such as "Zave • 4 min". Either part may be missing. */
export const titleOf = ({ title1, title2 }: GameRecord) => [title1, title2].filter(Boolean).join(' • ');

export const isRummyApp = () => TorvexPlatform.getAppType() === APP_TYPE.RUMMY;

/** Formats what a game won or lost. Without a rupee sign in the rummy app, because rummy also counts in points. */
export const netAmount = (amount: number) => getSignedCommaSeparatedNumber(amount, !isRummyApp()).trim();
