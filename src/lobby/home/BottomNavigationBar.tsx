import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { normalize, COLORS as PLATFORM_COLORS } from '@/platform';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { HOME_TABS } from './HOME_TABS';
import type { HomeTab } from './HomeTab';

const ICON_SIZE = normalize(22);
const MIDDLE_ICON_SIZE = normalize(44);
const MIDDLE_TAB = 2;

export function BottomNavigationBar({ state, navigation, insets }: BottomTabBarProps) {
  return (
    <LinearGradient
      role="tablist"
      colors={[PLATFORM_COLORS.bottomTabGrad1, PLATFORM_COLORS.bottomTabGrad2]}
      style={[styles.bar, { paddingBottom: insets.bottom }]}
    >
      {HOME_TABS.map((tab, index) => {
        const isFocused = index === state.index;
        const open = () => !isFocused && navigation.navigate(tab.name);
        return (
          <TabButton key={tab.name} tab={tab} isMiddle={index === MIDDLE_TAB} isFocused={isFocused} onPress={open} />
        );
      })}
    </LinearGradient>
  );
}

interface TabButtonProps {
  tab: HomeTab;
  isMiddle: boolean;
  isFocused: boolean;
  onPress: () => void;
}

function TabButton({ tab, isMiddle, isFocused, onPress }: TabButtonProps) {
  const { tabBarLabel, showLabel = true, activeIcon, defaultIcon } = tab;
  const size = isMiddle ? MIDDLE_ICON_SIZE : ICON_SIZE;
  return (
    <TouchableView
      role="tab"
      aria-label={tabBarLabel}
      aria-selected={isFocused}
      onPress={onPress}
      activeOpacity={isFocused ? 1 : undefined}
      style={styles.tab}
    >
      <Image source={isFocused ? activeIcon : defaultIcon} width={size} height={size} />
      {showLabel && (
        <Text fontSize={10} weight="medium" numberOfLines={1} color={isFocused ? COLORS.White : COLORS.White6}>
          {tabBarLabel}
        </Text>
      )}
    </TouchableView>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row' },
  tab: { alignItems: 'center', flex: 1, gap: normalize(4), height: normalize(56), justifyContent: 'center' },
});
