import type { createNativeStackNavigator, NativeStackScreenProps } from '@react-navigation/native-stack';
import type { RouteName, Routes } from '../navigation';

/** The props of the screen called `Name`, including its route's parameters. */
export type ScreenProps<Name extends RouteName> = NativeStackScreenProps<Routes, Name>;

/** The app's only stack navigator. Features add their screens to it. */
export type StackNavigator = ReturnType<typeof createNativeStackNavigator<Routes>>;
