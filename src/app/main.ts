import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { MyApp } from './MyApp';
import { openGallery } from './openGallery';
import { setupConfig } from './setupConfig';

setupConfig();
// Our own native host app starts it by this name. Expo uses the component that is registered below.
AppRegistry.registerComponent('boardGame', () => MyApp);
if (!openGallery()) registerRootComponent(MyApp);
