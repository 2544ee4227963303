import { FREE_APP_TYPE } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { BANNED_STATES } from '../location/locationBlock';
import { STATE_PLACES } from '../location/placeAt';
import { TEMPLATES } from '../matchmaking/templateList';
import { adverts } from './records/adverts';
import { appConfig } from './records/appConfig';
import { appContent } from './records/appContent';
import { referralConfig, referralConfigNewWallet } from './records/referralConfigs';
import { tdsConfig } from './records/tdsConfig';
import { transactionConfigs } from './records/transactionConfigs';
import { vevoAppConfig } from './records/vevoAppConfig';
import { walletTdsConfig } from './records/walletTdsConfig';
import { withdrawConfig } from './records/withdrawConfig';

/** The free edition's explanation of its rewards. The built-in one promises that they can pay for any battle. */
const REWARDS =
  'All your rewards will be shown here. In the pro app, they pay part of the entry fee of some battles, if you sign in with the same mobile number.';

const FEES = Object.values(TEMPLATES).map(({ fee }) => fee);
const LOWEST_FEE = Math.min(...FEES.filter((fee) => fee > 0));

/** Returns the settings that the app reads as files. With `{}`, it keeps its built-in ones. */
const settingsFiles = (origin: string): Record<string, object> => ({
  'app/appConfig.json': { freeAppData: { advertisementData: adverts(origin), wallet: { modalDescription: REWARDS } } },
  'app/remoteConfig.json': {},
  'app/zariViruzezeLocationConfig.json': { bannedStates: { games: BANNED_STATES }, coordinates: STATE_PLACES },
  // The picture for invitations: the cash edition reads the first file, the free edition the second.
  'baseimages/vevoReferImage.json': { shareImage: `${origin}/files/settings/shareImage.webp` },
  'baseimages/raw_image_free.json': { shareImage: `${origin}/files/settings/shareImage.webp` },
});

/** The remote configuration service ("Vantor"), the experiments, and the settings that the app reads as files. */
export const configRoutes: Feature = (world, app) => {
  /** By experiment: the group that all users are in. Without one, nobody takes part. */
  const experimentGroups = new Map<string, string>();
  const { settings, clock } = world;
  settings.provide('app_config', appConfig);
  settings.provide('app_content', appContent);
  settings.provide('vevo_app_config', vevoAppConfig);
  // Lets the free edition advertise the cash edition, and open its download screen. The built-in texts promise 10%
  // extra, which new players don't get.
  settings.provide('app_upgrade_config', () => ({
    showAd: true,
    enableRedirection: true,
    adSubHeading: 'Play battles for real cash',
    features: [
      'Get your GST back as Discount Credits',
      `Battles from ₹${LOWEST_FEE}`,
      'Enjoy Instant Withdrawal & New Formats',
    ],
  }));
  // The built-in text promises that discount credits can pay the whole entry fee of all games.
  settings.provide('add_cash_offer_details_config', () => ({
    title: { default: 'Get Discount Credits' },
    subTitle: { default: 'They lower the entry fee of battles and tournaments that accept them.' },
  }));
  settings.provide('withdraw_config', withdrawConfig);
  // The free edition reads this record with either wallet. It has no cash games, so it uses its built-in texts.
  settings.provide('referral_config', (_origin, appType) => (appType === FREE_APP_TYPE ? undefined : referralConfig));
  settings.provide('referral_config_new_wallet', () => referralConfigNewWallet);
  settings.provide('tds_config', tdsConfig);
  settings.provide('transaction_configs', () => transactionConfigs);
  settings.provide('wallet_tds_config', (origin) => walletTdsConfig(clock.now(), origin));

  world.control.on('setConfig', ({ name, record }) => settings.put(name, record));
  world.control.on('changeConfig', ({ name, changes }) => settings.change(name, changes));
  world.control.on('setExperiment', ({ name, group }) => {
    if (group) experimentGroups.set(name, group);
    else experimentGroups.delete(name);
  });

  app.get('/api/config-vantor/v1/:brand/:appType/:names', (request, response) => {
    const { appType, names } = request.params;
    const results = names.split(',').map((name) => {
      const configData = settings.find(name, originOf(request), appType);
      return [name, configData ? { fetched: true, configData } : { fetched: false }];
    });
    succeed(response, { data: Object.fromEntries(results) });
  });

  app.get('/api/experiment/result', (request, response) => {
    const names = String(request.query.experimentNames ?? '').split(',');
    const results = names.filter(Boolean).map((name) => {
      const group = experimentGroups.get(name);
      return [name, { experimentName: name, targetGroupName: group ?? 'default', isUserPresent: Boolean(group) }];
    });
    succeed(response, Object.fromEntries(results));
  });

  app.get('/files/{*file}', (request, response, next) => {
    const name = request.path.slice('/files/'.length);
    const content = settingsFiles(originOf(request))[name];
    if (content) response.json(content);
    else next();
  });
};
