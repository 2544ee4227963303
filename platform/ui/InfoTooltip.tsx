import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from './Icon';
import { Tooltip } from './popups/Tooltip';

interface Props {
  /** The text in the tooltip. */
  info: string;
  /** Shown before the icon. Tapping it opens the tooltip too. */
  title?: string;
  tint?: string;
}

/** An icon that opens an explanation when tapped. */
export const InfoTooltip = ({ info, title, tint = THEME.onWhite.supportingText }: Props) => (
  <Tooltip
    label={title ?? info}
    content={
      <TXText type={fontType.BC_12} style={styles.bubble}>
        {info}
      </TXText>
    }
  >
    <View style={styles.row}>
      {title && (
        <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
          {title}
        </TXText>
      )}
      <Icon name="info" size={normalize(16)} color={tint} />
    </View>
  </Tooltip>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  bubble: {
    backgroundColor: THEME.sheet,
    borderColor: THEME.line,
    borderRadius: normalize(10),
    borderWidth: 1,
    overflow: 'hidden',
    padding: normalize(12),
    textAlign: 'center',
    width: normalize(180),
  },
});
