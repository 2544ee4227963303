import { commonSetting } from '@/src/core/commonSetting';
import type { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';

export const gameTableSetting = <Name extends keyof (typeof gameConfigDefaults)['common']['gameTable']>(name: Name) =>
  commonSetting('gameTable', name);
