import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { MyApp } from './MyApp';
import { openGallery } from './openGallery';
import { setupConfig } from './setupConfig';

setupConfig();
// For native apps that embed this one and start it by its name. Expo starts the component that is registered below.
AppRegistry.registerComponent('boardGame', () => MyApp);
if (!openGallery()) registerRootComponent(MyApp);
