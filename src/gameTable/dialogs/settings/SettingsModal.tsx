/*
 * Wraps the content of a settings panel in a titled card on top of `ModalScreen`. A tap beside the
 * card and a tap on the cross both run through `close`, which writes to the battle log and then
 * calls the `onClose` of the owner. The panel's `type` selects the title and marks the log entry.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { normalize } from '@/platform';
import { GAME_TABLE_SETTING } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_GAME_TABLE_THEME } from '@/src/ui/theme/DEFAULT_GAME_TABLE_THEME';
import { battleLogger } from '../../engine/logs/battleLogger';
import { LOGS_TYPE } from '../../engine/logs/LOGS_TYPE';
import { ModalScreen } from '../ModalScreen';
import { SETTINGS_HEADER_TEXT } from '../SETTINGS_HEADER_TEXT';
import type { SETTINGS_COMPONENETS } from './SETTINGS_COMPONENETS';

interface Props {
  type: SETTINGS_COMPONENETS;
  onClose: () => void;
  children: ReactNode;
  /**
   * Applied last, so it wins over the card's own styles, including the top margin.
   */
  style?: StyleProp<ViewStyle>;
}

/** The frame of each settings panel: a card at the top of the table, with a title. The match stays visible. */
export function SettingsModal({ type, onClose, children, style }: Props) {
  // The inset is already in layout units, so it is added unscaled: with an inset of 40, the margin
  // is 40 plus `normalize(15)`.
  const { top } = useSafeAreaInsets();
  // The log text differs between the two callers, which tells the ways of closing apart.
  const close = (logText: string) => {
    battleLogger.write(LOGS_TYPE.GT_SETTINGS, logText, type);
    onClose();
  };
  // With an opacity of 0 the backdrop is invisible but still takes taps. The card is its sibling,
  // not its child, so a tap on the card does not close the panel.
  return (
    <ModalScreen backdropOpacity={0} onBackdropPress={() => close('CLOSING')}>
      <View style={[styles.panel, { marginTop: top + normalize(15) }, style]}>
        <View style={styles.header}>
          <Text role="heading" fontSize={16} weight="semibold" flex={1}>
            {SETTINGS_HEADER_TEXT[type]}
          </Text>
          <TouchableView
            aria-label="Close"
            hitSlop={HIT_SLOP}
            style={styles.cross}
            onPress={() => close('CLOSING GAME TABLE SETTINGS :')}
          >
            <Image source={GAME_TABLE_SETTING.CLOSE} width={normalize(12)} height={normalize(12)} />
          </TouchableView>
        </View>
        {children}
      </View>
    </ModalScreen>
  );
}

/**
 * Extends the touch area of the small cross by 12 units on each side, without changing the layout.
 */
const HIT_SLOP = { bottom: 12, left: 12, right: 12, top: 12 } as const;

const styles = StyleSheet.create({
  panel: {
    backgroundColor: DEFAULT_GAME_TABLE_THEME.bottomUpModal.bg,
    borderColor: COLORS.White2,
    borderRadius: normalize(16),
    borderWidth: 1,
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.45)',
    marginHorizontal: normalize(12),
    padding: normalize(16),
  },
  header: { alignItems: 'center', flexDirection: 'row' },
  cross: { alignItems: 'center', height: normalize(24), justifyContent: 'center', width: normalize(24) },
});
