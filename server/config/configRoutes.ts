import type { Feature } from '../Feature';
import { succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { BANNED_STATES } from '../location/locationBlock';
import { STATE_PLACES } from '../location/placeAt';
import { adverts } from './records/adverts';
import { appConfig } from './records/appConfig';
import { appContent } from './records/appContent';
import { referralConfig, referralConfigNewWallet } from './records/referralConfigs';
import { tdsConfig } from './records/tdsConfig';
import { vevoAppConfig } from './records/vevoAppConfig';
import { walletTdsConfig } from './records/walletTdsConfig';
import { withdrawConfig } from './records/withdrawConfig';

/** The free edition has no cash games, and texts of its own. */
const FREE_APP = 'veze_zodevoriv';

/** The app's files on the static host. `{}` keeps the app's built-in settings. */
const files = (origin: string): Record<string, object> => ({
  'app/appConfig.json': { freeAppData: { advertisementData: adverts(origin) } },
  'app/remoteConfig.json': {},
  'app/zariViruzezeLocationConfig.json': { bannedStates: { games: BANNED_STATES }, coordinates: STATE_PLACES },
  'baseimages/vevoReferImage.json': { shareImage: `${origin}/files/settings/shareImage.webp` },
  'baseimages/raw_image_free.json': { shareImage: `${origin}/files/settings/shareImage.webp` },
});

/** The configuration service, the experiments, and the settings on the static host. */
export const configRoutes: Feature = (world, app) => {
  const groups = new Map<string, string>();
  const { settings, clock } = world;
  settings.provide('app_config', appConfig);
  settings.provide('app_content', appContent);
  settings.provide('vevo_app_config', vevoAppConfig);
  settings.provide('app_upgrade_config', () => ({ showAd: true, enableRedirection: true }));
  settings.provide('withdraw_config', withdrawConfig);
  settings.provide('referral_config', (_origin, appType) => (appType === FREE_APP ? undefined : referralConfig));
  settings.provide('referral_config_new_wallet', () => referralConfigNewWallet);
  settings.provide('tds_config', tdsConfig);
  settings.provide('wallet_tds_config', (origin) => walletTdsConfig(clock.now(), origin));

  world.control.on('setConfig', ({ name, record }) => settings.put(name, record));
  world.control.on('changeConfig', ({ name, changes }) => settings.change(name, changes));
  world.control.on('setExperiment', ({ name, group }) => {
    if (group) groups.set(name, group);
    else groups.delete(name);
  });

  app.get('/api/config-vantor/v1/:brand/:appType/:names', (request, response) => {
    const { appType, names } = request.params;
    const answers = names.split(',').map((name) => {
      const configData = settings.find(name, originOf(request), appType);
      return [name, configData ? { fetched: true, configData } : { fetched: false }];
    });
    succeed(response, { data: Object.fromEntries(answers) });
  });

  app.get('/api/experiment/result', (request, response) => {
    const names = String(request.query.experimentNames ?? '').split(',');
    const answers = names.filter(Boolean).map((name) => {
      const group = groups.get(name);
      return [name, { experimentName: name, targetGroupName: group ?? 'default', isUserPresent: Boolean(group) }];
    });
    succeed(response, Object.fromEntries(answers));
  });

  app.get('/files/{*file}', (request, response, next) => {
    const name = request.path.slice('/files/'.length);
    const found = files(originOf(request))[name];
    if (found) response.json(found);
    else next();
  });
};
