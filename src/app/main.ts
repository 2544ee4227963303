import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { MyApp } from './MyApp';
import { openGallery } from './openGallery';
import { setupConfig } from './setupConfig';

setupConfig();
// The name that a host app of our own starts it by, beside the toolkit's.
AppRegistry.registerComponent('boardGame', () => MyApp);
if (!openGallery()) registerRootComponent(MyApp);
