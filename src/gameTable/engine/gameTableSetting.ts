import { commonSetting } from '@/src/core/commonSetting';
import type { APP_CONFIG } from '@/src/core/configDefaults/APP_CONFIG';

export const gameTableSetting = <Name extends keyof (typeof APP_CONFIG)['common']['gameTable']>(name: Name) =>
  commonSetting('gameTable', name);
