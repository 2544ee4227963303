import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Shimmer } from '@/platform/ui/Shimmer';
import type { PromoEntry } from './formatPromos';

interface Props {
  promo: PromoEntry;
  isExpanded: boolean;
  onExpand: (isExpanded: boolean) => void;
  /** The button that applies the code. */
  applyButton: ReactNode;
}

/** A card in the list of promo codes: what the code brings, with details that can be expanded. */
export function PromoCard({
  promo: { code, offer, description, details, img },
  isExpanded,
  onExpand,
  applyButton,
}: Props) {
  return (
    <View role="article" aria-label={code} style={styles.card}>
      <View style={styles.header}>
        <View style={styles.code}>
          {img ? <Image aria-hidden source={{ uri: img }} resizeMode="contain" style={styles.image} /> : null}
          <TXText aria-hidden type={fontType.BC_13} color={THEME.onWhite.faintText}>
            |
          </TXText>
          <TXText
            type={fontType.BC_13}
            weight={FONTS.bold}
            color={THEME.onWhite.text}
            numberOfLines={1}
            style={styles.name}
          >
            {code}
          </TXText>
        </View>
        {applyButton}
      </View>
      <TXText type={fontType.BC_16} weight={FONTS.semiBold} color={THEME.onWhite.text}>
        {offer}
      </TXText>
      {description ? <Line text={description} /> : null}
      {isExpanded && details?.map((text) => <Line key={text} text={`•  ${text}`} />)}
      {details && details.length > 0 && (
        <OpacitySurface aria-expanded={isExpanded} onPress={() => onExpand(!isExpanded)} style={styles.more}>
          <TXText type={fontType.BC_12} weight={FONTS.medium} color={THEME.onWhite.accent}>
            {isExpanded
              ? `- ${languagesJson.getValue('promoCodeScreen', 'hideText')}`
              : `+ ${languagesJson.getValue('promoCodeScreen', 'showText')}`}
          </TXText>
        </OpacitySurface>
      )}
    </View>
  );
}

const Line = ({ text }: { text: string }) => (
  <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText} style={styles.text}>
    {text}
  </TXText>
);

/** Shown in place of the cards while they load. */
export const PromoPlaceholder = () => (
  <View style={styles.card}>
    <View style={styles.header}>
      <Bar width={normalize(120)} />
      <Bar width={normalize(60)} />
    </View>
    <Bar width="70%" />
    <Bar width="80%" />
    <Bar width="40%" />
  </View>
);

const Bar = ({ width }: { width: number | `${number}%` }) => (
  <Shimmer height={normalize(10)} width={width} color={THEME.onWhite.line} style={styles.bar} />
);

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.onWhite.card, borderRadius: normalize(16), gap: normalize(8), padding: normalize(16) },
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), justifyContent: 'space-between' },
  code: {
    alignItems: 'center',
    borderColor: THEME.onWhite.faintText,
    borderRadius: normalize(8),
    borderStyle: 'dashed',
    borderWidth: 1,
    flexDirection: 'row',
    flexShrink: 1,
    gap: normalize(8),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(8),
  },
  name: { flexShrink: 1 },
  image: { height: normalize(20), width: normalize(32) },
  text: { lineHeight: normalize(18) },
  more: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: 48, paddingRight: normalize(16) },
  bar: { borderRadius: normalize(5) },
});
