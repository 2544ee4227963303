import type { createNativeStackNavigator, NativeStackScreenProps } from '@react-navigation/native-stack';
import type { RouteName, Routes } from '../navigation';

/** What the screen of that name is drawn with. */
export type ScreenProps<Name extends RouteName> = NativeStackScreenProps<Routes, Name>;

/** The app's one stack navigator, to which features add their screens. */
export type StackNavigator = ReturnType<typeof createNativeStackNavigator<Routes>>;
