import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BottomSheet, type DialogProps, MainButton, normalize } from '@/platform';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { classicHowToPlayAsset, fastHowToPlayAsset } from '@/src/images/lobbyImageSets';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { LOBBY } from '@/src/ui/texts/LOBBY';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { howToPlayCrossed } from '../entry/events';
import { HowToPlayView } from './HowToPlayView';

/** What the pictures say, for screen readers. */
const textsFor = (minutes: number) => [
  'All pawns are on the board already: no six is needed. Roll the die and tap the pawn that you want to move.',
  `The clock runs for up to ${minutes} minutes, and stops during extra time. All have equal turns. Most points win, and equal points share the prize.`,
  'Each cell that a pawn walks gives 1 point. A pawn that gets home gives 50 more. Four pawns at home end the match at once.',
  'Land on a single pawn of another colour: it goes back to its start and loses its points. You get 20 more.',
  'Nobody is captured on a star, nor where pawns share a cell.',
];
const pagesOf = (images: typeof classicHowToPlayAsset, minutes: number) =>
  Object.values(images).map((image, index) => ({ image, alt: textsFor(minutes)[index] }));

const TABS = { Fast: pagesOf(fastHowToPlayAsset, 4), Classic: pagesOf(classicHowToPlayAsset, 10) };
type Tab = keyof typeof TABS;

/** Lets the dialog start to disappear before the next screen opens. */
const START_DELAY_MS = 100;

export interface HowToPlayInfo {
  /** Starts the search if this is the last step before a battle. Without it, the player only reads the rules. */
  onStart?: () => void;
}

/** Explains the rules in pictures. With `onStart`, the cross starts the search too, and going back cancels it. */
export function HowToPlay({ data: { onStart }, onClose }: DialogProps<HowToPlayInfo>) {
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const [tab, setTab] = useState<Tab>('Fast');
  const start = () => {
    // From now on, battles start without showing the rules first.
    void gameLobbyVariables.dontShowVariableSet();
    onClose();
    if (onStart) setTimeout(onStart, START_DELAY_MS);
  };
  const pressCross = () => {
    howToPlayCrossed();
    if (onStart) start();
    else onClose();
  };
  return (
    <BottomSheet
      animationIn="fadeIn"
      animationOut="fadeOut"
      onDismiss={onStart ? onClose : pressCross}
      style={styles.sheet}
      customStyles={styles.layer}
    >
      <View style={[styles.column, { height, paddingTop: top + normalize(16) }]}>
        {/* Only for screen readers. */}
        <View role="heading" aria-label={DEFAULT.howToPlay} style={styles.title} />
        <View style={styles.header} role="tablist">
          {(Object.keys(TABS) as Tab[]).map((name) => (
            <TouchableView
              key={name}
              role="tab"
              aria-selected={name === tab}
              onPress={() => setTab(name)}
              style={[styles.tab, name === tab && styles.openTab]}
            >
              <Text fontSize={13} weight="semibold" color={name === tab ? COLORS.White : COLORS.Black}>
                {name}
              </Text>
            </TouchableView>
          ))}
          <TouchableView aria-label="Close" onPress={pressCross} style={styles.close}>
            <Image source={lobbyImages.close} width={normalize(38)} height={normalize(38)} />
          </TouchableView>
        </View>
        <HowToPlayView key={tab} pages={TABS[tab]} />
        <View style={styles.footer}>{onStart && <MainButton title={LOBBY.startSearch} onPress={start} />}</View>
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: DEFAULT_LOBBY_THEME.match_making.background },
  // The sheet extends behind the phone's status bar.
  layer: { paddingTop: 0 },
  // As high as the window, but shrinks to leave space for the phone's home bar.
  column: { flexShrink: 1, gap: normalize(16) },
  title: { position: 'absolute' },
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), paddingHorizontal: normalize(16) },
  tab: {
    alignItems: 'center',
    backgroundColor: COLORS.White,
    borderRadius: normalize(18),
    height: normalize(36),
    justifyContent: 'center',
    width: normalize(90),
  },
  openTab: { backgroundColor: DEFAULT_LOBBY_THEME.lobby.cash_game.default.sort_button },
  close: { alignItems: 'flex-end', flex: 1, justifyContent: 'center', minHeight: normalize(48) },
  footer: { minHeight: normalize(16), paddingBottom: normalize(16), paddingHorizontal: normalize(32) },
});
