import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type DialogProps, normalize } from '@/platform';
import { GAME_TABLE_SETTING, gamePlayRulesImages } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_GAME_TABLE_THEME } from '@/src/ui/theme/DEFAULT_GAME_TABLE_THEME';
import { ModalScreen } from './ModalScreen';

/** Width divided by height, from the pictures' sizes. */
const PAGE_ASPECT_RATIO = 445 / 363;

const { rulesPage1, rulesPage2, rulesPage3, rulesPage4 } = gamePlayRulesImages;
const PAGES = [
  { title: 'Points system', image: rulesPage1, aspectRatio: PAGE_ASPECT_RATIO },
  { title: 'Extra turns', image: rulesPage2, aspectRatio: PAGE_ASPECT_RATIO },
  { title: 'Safe zones', image: rulesPage3, aspectRatio: 89 / 37 },
  { title: 'Extra Time', image: rulesPage4, aspectRatio: PAGE_ASPECT_RATIO },
] as const;

/** The rules of the game, one page for each subject. The pictures include the text. Not opened anywhere yet. */
export function GamePlayRules({ onClose }: DialogProps) {
  const { top } = useSafeAreaInsets();
  const [page, setPage] = useState<(typeof PAGES)[number]>(PAGES[0]);
  return (
    <ModalScreen onBackdropPress={onClose}>
      <View style={[styles.panel, { marginTop: top + normalize(15) }]}>
        <View style={styles.header}>
          <Text role="heading" fontSize={16} weight="semibold" flex={1}>
            Game rules
          </Text>
          <TouchableView aria-label="Close" hitSlop={HIT_SLOP} onPress={onClose}>
            <Image source={GAME_TABLE_SETTING.CLOSE} width={normalize(11)} height={normalize(11)} />
          </TouchableView>
        </View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tabs}>
          {PAGES.map((tab) => (
            <TouchableView
              key={tab.title}
              role="tab"
              aria-selected={tab === page}
              style={[styles.tab, tab === page && styles.selectedTab]}
              onPress={() => setPage(tab)}
            >
              <Text fontSize={12}>{tab.title}</Text>
            </TouchableView>
          ))}
        </ScrollView>
        <View style={styles.page}>
          <Image source={page.image} alt={page.title} width="100%" aspectRatio={page.aspectRatio} />
        </View>
      </View>
    </ModalScreen>
  );
}

const HIT_SLOP = { bottom: 18, left: 18, right: 18, top: 18 } as const;

const styles = StyleSheet.create({
  panel: {
    backgroundColor: DEFAULT_GAME_TABLE_THEME.popup.background,
    borderColor: DEFAULT_GAME_TABLE_THEME.popup.border_color,
    borderRadius: normalize(12),
    borderWidth: 1,
    gap: normalize(12),
    marginHorizontal: normalize(10),
    padding: normalize(16),
  },
  header: { alignItems: 'center', flexDirection: 'row' },
  tabs: { gap: normalize(8) },
  tab: {
    borderColor: COLORS.White3,
    borderRadius: 8,
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: 40,
    paddingHorizontal: normalize(10),
  },
  selectedTab: { backgroundColor: COLORS.Purple, borderColor: COLORS.White },
  page: { aspectRatio: PAGE_ASPECT_RATIO },
});
