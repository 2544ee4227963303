import { createHash } from 'node:crypto';
import { setTimeout as pause } from 'node:timers/promises';
import type { ControlCommands } from '../control/contract';
import type { Feature } from '../Feature';
import { packageFile } from './packageFile';

const UPDATE_FILES = ['/files/app/appUpdatesConfig.json', '/files/app/appUpdatesConfigTest.json'];
const PACKAGES = '/app-download/vevo-quorvane';
/** A package is sent in this many parts, with pauses, so that its download takes as long as a test wants. */
const CHUNKS = 30;
/** The version of the cash edition's package while no newer one is announced. */
const FIRST_VERSION = '1.0';

const RELEASE_NOTES = ['Latest features', 'Performance', 'Bug fixes'];
const NO_UPDATE = {
  latestApkVersion: '0',
  mandatoryUpdateVersion: '0',
  // In MB. Less than for a real package, because browsers limit the storage of a page.
  minSpaceRequiredToInstallApk: 50,
  showUpdateInScreens: ['Lobby', 'GameLobby'],
  showFeaturePopup: true,
  showFeatureFlexiblePopUp: true,
  newReleaseFeatures: RELEASE_NOTES,
  newReleaseFeaturesSoftUpdate: RELEASE_NOTES,
  flexibleUpdateHighlights: RELEASE_NOTES,
  immediateUpdateHighlights: RELEASE_NOTES,
};

/** The update file with the latest versions of the app; its Android packages; its over-the-air bundle. */
export const updateRoutes: Feature = (world, app) => {
  let announced: ControlCommands['announceUpdate'] = {};
  /** How long the download takes, and what it `lacks`, to test how the app handles a faulty package. */
  let packages: ControlCommands['setPackages'] = {};
  world.control.on('announceUpdate', (versions) => {
    announced = versions;
  });
  world.control.on('setPackages', (behaviour) => {
    packages = behaviour;
  });
  let bundle: ControlCommands['publishBundle'] = {};
  world.control.on('publishBundle', (published) => {
    bundle = published;
  });
  app.get('/files/bundle.json', (_request, response) => {
    response.json({ ...bundle, description: JSON.stringify(bundle.description), packageSize: 0, failedInstall: false });
  });

  const newestPackage = () => packageFile(announced.webSiteAppData?.latestApkVersion ?? FIRST_VERSION);

  app.get(UPDATE_FILES, (_request, response) => {
    const { webSiteAppData, playstoreData, iosAppData, freeAppData } = announced;
    const updates = { webSiteAppData, playstoreData, iosAppData, freeAppData };
    const editions = Object.entries(updates).map(([edition, update]) => [edition, { ...NO_UPDATE, ...update }]);
    response.json({ CASUAL: Object.fromEntries(editions) });
  });

  app.get(`${PACKAGES}/md5.txt`, (_request, response) => {
    const hasWrongDigest = packages.lacks === 'its digest';
    const content = hasWrongDigest ? 'another file' : newestPackage();
    response.type('text/plain').send(`${createHash('md5').update(content).digest('hex').toUpperCase()}\n`);
  });

  app.get(`${PACKAGES}/vevo-quorvane.apk`, async (_request, response) => {
    const { seconds = 2, lacks } = packages;
    if (lacks === 'everything') return void response.status(404).end();
    const breaksOff = lacks === 'its end';
    const content = newestPackage();
    const chunkSize = Math.ceil(content.length / CHUNKS);
    response.set({ 'Content-Type': 'application/vnd.android.package-archive', 'Content-Length': `${content.length}` });
    for (let start = 0; start < content.length && !response.destroyed; start += chunkSize) {
      if (breaksOff && start > content.length / 2) return void response.destroy();
      response.write(content.subarray(start, start + chunkSize));
      await pause((seconds * 1_000) / CHUNKS);
    }
    response.end();
  });
};
