/*
 * Turns the two remote records into partial settings, which the reducer in `settingsStore.ts`
 * spreads over its state. The two paths treat gaps differently. The result for "app_config" names
 * its whole set of settings each time, so a field missing from the record overwrites what an
 * earlier record had set. The result for "app_content" holds just the usable texts, so the spread
 * leaves the others alone. Language and app type are read during the call, so the chosen promo
 * messages stay in the old language until the record is loaded again.
 */
import { getLanguage } from '@/platform/i18n/languagesJson';
import { DEFAULT_API_CALL_TIMEOUT_MS } from '../http/apiCallTimeout';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { localizedList } from './localizedList';
import {
  DEFAULT_APP_PERMISSION,
  DEFAULT_AUTO_SCROLL_BANNERS,
  DEFAULT_BANK_WAIT_MS,
  initialState,
  type SplashState,
} from './SettingsState';
import type { AppConfigRecord, AppContentRecord } from './settingsResults';

/**
 * Both the limit below which a number counts as seconds and the factor that converts it: 999
 * becomes 999,000, while 1,000 stays 1,000.
 */
const SECOND_MS = 1_000;

/**
 * `satisfies` turns a misspelt field into a compile error, while the type `ReadonlySet<string>`
 * lets `has` take any key of the record. The lists of restricted states are absent because they
 * need a fallback of their own.
 */
const COPIED_CONTENT_FIELDS: ReadonlySet<string> = new Set([
  'showReferRedDot',
  'referRedDotDaysValidity',
  'showMoreRedDot',
  'moreRedDotDaysValidity',
  'referralImg',
  'regularImg',
  'powerImg',
  'referralData',
  'contactsFetchText',
  'missionsVideo',
  'howItWorksVideoUrl',
  'referralMessage',
  'earnCashUpto',
  'missionsTnc',
  'kycModalInfo',
  'verifyMethodTitles',
  'verifyMethodTitles1',
  'verifyAddressUsing',
  'referralWinningsMessage',
  'referralNoWinningsMessage',
  'referralCategoryWinMsg',
  'referralCategoryNoWinMsg',
  'becomeInfluencer',
  'addCashGst',
  'bonusInfo',
] satisfies (keyof AppContentRecord)[]);

/** Returns milliseconds. Values below 1,000, such as 65 or "65s", count as seconds. Invalid ones become `fallback`. */
function parseTimeoutMs(value: unknown, fallback: number): number {
  // `parseFloat` reads the leading number and ignores the rest, so "40s" gives 40. A missing value
  // becomes the text "undefined", which gives NaN.
  const timeout = Number.parseFloat(String(value));
  // The negated comparison also catches NaN, which `timeout <= 0` would let through.
  if (!(timeout > 0)) return fallback;
  return timeout < SECOND_MS ? timeout * SECOND_MS : timeout;
}

/** Returns the settings that come from "app_config". Missing ones are reset to a default, or removed. */
export const settingsFromAppConfig = (config: AppConfigRecord): Partial<SplashState> => ({
  // The record has been loaded.
  status: true,
  apiCallTimeout: parseTimeoutMs(config.apiCallTimeout, DEFAULT_API_CALL_TIMEOUT_MS),
  bankProcessingScreenTimeout: parseTimeoutMs(config.bankProcessingScreenTimeout, DEFAULT_BANK_WAIT_MS),
  redirectToChatSupport: config.redirectToChatSupport || false,
  playstoreBannerDeeplink: config.playstoreBannerDeeplink || undefined,
  playstoreTopBanner: config.playstoreTopBanner || undefined,
  vipCallSupportStatus: config.vipCallSupportStatus || false,
  autoScrollBanners: config.autoScrollBanners || DEFAULT_AUTO_SCROLL_BANNERS,
  VODLogoUrl: config.VODLogoUrl || '',
  vuzuvEzeziImgUrl: config.vuzuvEzeziImgUrl || '',
  promoMessages: localizedList(config.newPromoMessages, getLanguage.getValue()),
  teamsCountShowThreshold: config.teamsCountShowThreshold || 0,
  inviteScreenMessage: config.inviteScreenMessage || null,
  leaderboardReferalImage: config.leaderboardReferalImage || null,
  addCashPromoMessages: config.addCashPromoMessages || null,
  influencerReferMessage: config.influencerRefer || null,
  inviteCodeImage: config.inviteCodeImage || '',
  shouldSkillSelectionShow: config.shouldSkillSelectionShow || false,
  shouldWalkThroughShow: config.shouldWalkThroughShow || false,
  showEntryText: config.showEntryText || false,
  showInstantText: config.showInstantText || false,
  claimSuccessAutoCloseTime: config.claimSuccessAutoCloseTime || false,
  ...feedbackSettings(config.feedBack),
  appPermission: config.appPermissionAndroid || DEFAULT_APP_PERMISSION,
  configVersion: config.cfgv,
  apkVersion: config.apkv,
  homeScreenMessages: config.homeScreenMessages,
  showTDSUpdateModal: config.showTDSUpdateModal,
  showTDSUpdateBox: config.showTDSUpdateBox,
  maxUPIAppsToShow: config.maxUPIAppsToShow,
  showUnknownUPIApps: config.showUnknownUPIApps,
  vipCallSupport: config.vipCallSupport,
  withdrawBalanceIcon: config.withdrawBalanceIcon,
  gameBalanceIcon: config.gameBalanceIcon,
});

/**
 * The four settings are reset together only if the whole group is missing. If the group is there
 * but lacks a member, that setting becomes undefined instead of its default.
 */
function feedbackSettings(feedBack: AppConfigRecord['feedBack']): Partial<SplashState> {
  if (!feedBack) {
    const { feedBackOptions, feedBackFirstInningsTime, feedBackSecondInningsTime, shouldFeedBackShow } = initialState;
    return { feedBackOptions, feedBackFirstInningsTime, feedBackSecondInningsTime, shouldFeedBackShow };
  }
  return {
    feedBackOptions: feedBack.feedBackOptions,
    feedBackFirstInningsTime: feedBack.firstInningTime,
    feedBackSecondInningsTime: feedBack.secondInningTime,
    shouldFeedBackShow: feedBack.shouldFeedBackShow,
  };
}

/** Returns the settings that come from "app_content". Fields missing from the record keep their values. */
export function settingsFromAppContent(content: AppContentRecord, current: SplashState): Partial<SplashState> {
  // A game may have its own list of restricted states. Zave's would be the field `casualRestrictedStates`.
  const statesOfThisGame = `${TorvexPlatform.getAppType()?.toLowerCase()}RestrictedStates` as 'casualRestrictedStates';
  // Null and undefined count as empty text here, and empty text is not copied. `false` and 0 are,
  // so a server can switch a red dot off: `{ showReferRedDot: false, referralImg: '' }` changes
  // the dot and keeps the picture.
  const fields = Object.entries(content).filter(
    ([name, value]) => COPIED_CONTENT_FIELDS.has(name) && (value ?? '') !== '',
  );
  // The states come after the spread and use `||`, so an empty list falls through as a missing one
  // does: first the game's own, then the shared one, then the one already stored.
  return {
    ...Object.fromEntries(fields),
    restrictedStates: content[statesOfThisGame] || content.restrictedStates || current.restrictedStates,
  };
}
