import { registerRootComponent } from 'expo';
import { MyApp } from './MyApp';
import { openGallery } from './openGallery';
import { setupConfig } from './setupConfig';

setupConfig();
if (!openGallery()) registerRootComponent(MyApp);
