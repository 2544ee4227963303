import { vevoAppConfigDefaults } from '@/src/core/configDefaults/vevoAppConfigDefaults';
import { BUILD_ENV } from '@/src/core/environment';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { store } from '@/src/core/store';

type Emojis = (typeof vevoAppConfigDefaults)['emojis'];

/** A record that the downloaded configuration has counts as it is: the built-in one replaces only a missing record. */
const emojiSetting = <Name extends keyof Emojis>(name: Name) =>
  gameLobbyVariables.RemoteConfig?.emojis?.[name] ?? vevoAppConfigDefaults.emojis[name];

const isTestBuild = () => BUILD_ENV === 'TEST';

export const ConfigUtils = {
  isEmojiEnabled: (): boolean => isTestBuild() || emojiSetting('emojisEnabled'),

  /** Each battle decides for itself, once emojis are on at all. */
  isEmojiEnabledForTemplate(): boolean {
    if (isTestBuild()) return true;
    const template: { emojisEnabled?: boolean } | undefined = store.getState().gameSearch.gameState.battleTemplate;
    return Boolean(emojiSetting('emojisEnabled') && template?.emojisEnabled);
  },

  getEmojiFtuxConfig: () => emojiSetting('ftuxConfig'),
  getEmojiAssetVIew: () => emojiSetting('assetView'),
};
