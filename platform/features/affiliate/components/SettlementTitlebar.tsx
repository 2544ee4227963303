/*
 * Draws a bar with a title on the left and, if the caller passes a handler, a download button on
 * the right. The bar only reports the tap; what gets downloaded is up to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { InfoTooltip } from '@/platform/ui/InfoTooltip';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

interface Props {
  title: string;
  /**
   * With a text here, `InfoTooltip` draws the title in place of the plain heading. An empty string
   * counts as no tooltip.
   */
  toolTip?: string;
  /** Without it, there is no download button. */
  onDownloadPress?: () => void;
}

/** The title above a list of settlements, with a button to download them. */
export const SettlementTitlebar = ({ title, toolTip, onDownloadPress }: Props) => (
  <View style={styles.bar}>
    <View style={styles.title}>
      {toolTip ? (
        <InfoTooltip title={title} info={toolTip} tint={THEME.text} />
      ) : (
        <TXText role="heading" type={fontType.BC_14} weight={FONTS.semiBold}>
          {title}
        </TXText>
      )}
    </View>
    {onDownloadPress && (
      <OpacitySurface onPress={onDownloadPress} style={styles.download}>
        <Icon name="download-simple" size={normalize(14)} />
        <TXText type={fontType.BC_12} weight={FONTS.medium}>
          {languagesJson.getValue('vellionHome', 'download')}
        </TXText>
      </OpacitySurface>
    )}
  </View>
);

/**
 * `title` takes all the free width, which pushes the button to the right edge. The bar has the
 * same minimum height as the button, so it is no lower without one.
 */
const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    borderBottomColor: THEME.line,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: 48,
  },
  title: { alignItems: 'flex-start', flex: 1 },
  download: { alignItems: 'center', flexDirection: 'row', gap: normalize(4), minHeight: 48 },
});
