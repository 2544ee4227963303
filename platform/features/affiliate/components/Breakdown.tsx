/*
 * Lays out label and value pairs as the lines of a card and closes them with a highlighted result
 * line. The values arrive as finished strings and nothing is added up here, so the caller must
 * pass a total that agrees with its rows. Row titles double as React keys and therefore have to
 * differ within one card.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

interface Props {
  /** Shown above the rows, at the card's full width. */
  head?: ReactNode;
  /** The amounts from which the result is calculated. */
  rows: [title: string, value: string][];
  /** The result. */
  total: [title: string, value: string];
}

/** A card that shows how an affiliate's earnings are calculated: the amounts in rows, and the result below them. */
export const Breakdown = ({ head, rows, total: [title, value] }: Props) => (
  <View style={styles.card}>
    {head && <View style={styles.head}>{head}</View>}
    {rows.map(([name, figure]) => (
      <View key={name} style={styles.row}>
        <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText} style={styles.name}>
          {name}
        </TXText>
        <TXText type={fontType.BC_14} weight={FONTS.medium} color={THEME.onWhite.text}>
          {figure}
        </TXText>
      </View>
    ))}
    <View style={[styles.row, styles.total]}>
      <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text} style={styles.name}>
        {title}
      </TXText>
      <TXText type={fontType.BC_18} weight={FONTS.semiBold} color={THEME.onWhite.success}>
        {value}
      </TXText>
    </View>
  </View>
);

/**
 * The negative margins of `head` cancel the card's padding, 16 at the sides and 8 at the top, so
 * change these numbers together. `overflow: 'hidden'` then clips the head to the rounded corners.
 * `total` follows `row` in the style array, which lets its border width of 0 and larger minimum
 * height win.
 */
const styles = StyleSheet.create({
  card: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(16),
    overflow: 'hidden',
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(8),
  },
  head: { marginBottom: normalize(8), marginHorizontal: normalize(-16), marginTop: normalize(-8) },
  row: {
    alignItems: 'center',
    borderBottomColor: THEME.onWhite.line,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(44),
  },
  total: { borderBottomWidth: 0, minHeight: normalize(56) },
  name: { flex: 1 },
});
