import { remoteConfigConstants } from '@/platform';
import { addCashAmountConfig } from './addCashAmountConfig';
import { addCashOfferDetailsConfig } from './addCashOfferDetailsConfig';
import { appConfig } from './appConfig';
import { appContent } from './appContent';
import { appUpgradeConfig } from './appUpgradeConfig';
import { ftuxConfig } from './ftuxConfig';
import { gifStoriesConfig } from './gifStoriesConfig';
import { myGamesDropdown } from './myGamesDropdown';
import { paymentConfig } from './paymentConfig';
import { policyUpdatesConfig } from './policyUpdatesConfig';
import { referralConfig } from './referralConfig';
import { referralConfigNewWallet } from './referralConfigNewWallet';
import { remoteConfigTypes } from './remoteConfigTypes';
import { responsibleGamingConfig } from './responsibleGamingConfig';
import { tdsConfig } from './tdsConfig';
import { transactionConfigs } from './transactionConfigs';
import { transactionTabConfigs } from './transactionTabConfigs';
import { vevoAppConfigDefaults } from './vevoAppConfigDefaults';
import { videoCommsConfig } from './videoCommsConfig';
import { walletTdsConfig } from './walletTdsConfig';
import { withdrawConfig } from './withdrawConfig';

// The built-in records of the remote configuration. They apply until the server has sent others.

/** The game's own records. */
export const appRemoteConfigs = {
  [remoteConfigTypes.VEVO_APP_CONFIG]: vevoAppConfigDefaults,
  [remoteConfigTypes.FTUX_CONFIG]: ftuxConfig,
};

/** The platform's records, with which the app is fully usable even if the server never sends any. */
export const remoteConfigDefaults = {
  [remoteConfigConstants.PAYMENT_CONFIG_NEW]: paymentConfig,
  [remoteConfigConstants.ADD_CASH_NEW_AMOUNT_CONFIG]: addCashAmountConfig,
  [remoteConfigConstants.APP_CONFIG]: appConfig,
  [remoteConfigConstants.APP_CONTENT]: appContent,
  [remoteConfigConstants.RESPONSIBLE_GAMING_CONFIG]: responsibleGamingConfig,
  [remoteConfigConstants.REFERRAL_CONFIG]: referralConfig,
  [remoteConfigConstants.MY_GAMES_DROP_DOWN]: myGamesDropdown,
  [remoteConfigConstants.POLICY_UPDATES_PLATFORM_CONFIG]: policyUpdatesConfig,
  [remoteConfigConstants.WITHDRAW_CONFIG]: withdrawConfig,
  [remoteConfigConstants.WALLET_TDS_CONFIG]: walletTdsConfig,
  [remoteConfigConstants.TDS_CONFIG]: tdsConfig,
  [remoteConfigConstants.TRANSACTION_CONFIGS]: transactionConfigs,
  [remoteConfigConstants.TRANSACTION_TAB_CONFIGS]: transactionTabConfigs,
  [remoteConfigConstants.GIF_STORIES_CONFIG]: gifStoriesConfig,
  [remoteConfigConstants.REFERRAL_CONFIG_NEW_WALLET]: referralConfigNewWallet,
  [remoteConfigConstants.VIDEO_COMMS_CONFIG]: videoCommsConfig,
  [remoteConfigConstants.ADD_CASH_OFFER_DETAILS_CONFIG]: addCashOfferDetailsConfig,
  [remoteConfigConstants.APP_UPGRADE_CONFIG]: appUpgradeConfig,
};
