import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';

/** The app's one stack navigator, as far as features need it to add their screens. */
export interface StackNavigator {
  Screen: ComponentType<{
    name: string;
    // biome-ignore lint/suspicious/noExplicitAny: each screen knows its own parameters.
    component: ComponentType<any>;
    options?: NativeStackNavigationOptions;
  }>;
}
