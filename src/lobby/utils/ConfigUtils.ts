import { vevoAppConfigDefaults } from '@/src/app/configDefaults/vevoAppConfigDefaults';
import { BUILD_ENV } from '@/src/app/environment';
import { gameLobbyVariables } from '@/src/app/gameLobbyVariables';
import { store } from '@/src/app/store';

type Emojis = (typeof vevoAppConfigDefaults)['emojis'];

/** From the downloaded configuration; what it lacks, whole from the built-in one. */
const emojiSetting = <Name extends keyof Emojis>(name: Name): Emojis[Name] =>
  gameLobbyVariables.RemoteConfig?.emojis?.[name] ?? vevoAppConfigDefaults.emojis[name];

const isTestBuild = () => BUILD_ENV === 'TEST';

export const ConfigUtils = {
  isEmojiEnabled: (): boolean => isTestBuild() || emojiSetting('emojisEnabled'),

  /** Each battle decides for itself, once emojis are on at all. */
  isEmojiEnabledForTemplate(): boolean {
    if (isTestBuild()) return true;
    const template: { emojisEnabled?: boolean } | undefined = store.getState().gameSearch.gameState.battleTemplate;
    return emojiSetting('emojisEnabled') && Boolean(template?.emojisEnabled);
  },

  getEmojiFtuxConfig: () => emojiSetting('ftuxConfig'),
  getEmojiAssetVIew: () => emojiSetting('assetView'),
};
