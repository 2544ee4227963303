import { registerRootComponent } from 'expo';
import { initializeMixpanel } from '@/platform';
import { appType, Config } from './environment';
import { initRemoteConfig } from './initRemoteConfig';
import { MyApp } from './MyApp';
import { openGallery } from './openGallery';
import { setPlatformConfig } from './setPlatformConfig';

initializeMixpanel(Config.ENV, appType());
setPlatformConfig();
void initRemoteConfig();
if (!openGallery()) registerRootComponent(MyApp);
