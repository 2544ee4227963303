import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TdsBreakdownRow, TdsBreakdownSection } from '@/platform/core/remoteConfig/configRecords';
import type { Incomplete } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { amountText } from '../amountText';
import { getFinancialYear } from '../financialYear';
import { FormulaMark } from './FormulaMark';

interface Props {
  config?: Incomplete<TdsBreakdownSection>;
  /** The server's amounts, by the names of the rows. */
  data: Readonly<Record<string, unknown>>;
  /** The financial year, given as the calendar year in which it starts. */
  year?: number;
}

/** A table of the tax on the balance at the end of a financial year, and how it is calculated. */
export function TDSBreakdownCard({ config, data, year }: Props) {
  // The names are used as keys, so a name that the configuration repeats must not appear twice.
  const rowNames = [...new Set(config?.order)];
  return (
    <View style={styles.card}>
      {year && (
        <View style={styles.ribbon}>
          <TXText type={fontType.BC_12} weight={FONTS.semiBold} style={styles.centred}>
            {`FY ${getFinancialYear(year)} (1st Apr, ${year} - 31st Mar, ${year + 1})`}
          </TXText>
        </View>
      )}
      {rowNames.map((name) => (
        <Fragment key={name}>
          <InfoItem
            {...config?.[name]}
            value={data[name]}
            hidesSubtitle1={name === 'nextYearStartBalance' && !Number(data[name])}
          />
          {config?.[name]?.dividerDown && <View style={styles.divider} />}
        </Fragment>
      ))}
      {config?.footerText ? (
        <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.footer}>
          {config.footerText}
        </TXText>
      ) : null}
    </View>
  );
}

interface ItemProps extends Partial<TdsBreakdownRow> {
  value: unknown;
  /** True for next year's start balance if it is 0: its `subtitle1` only makes sense with an amount. */
  hidesSubtitle1: boolean;
}

function InfoItem({
  title,
  subtitle,
  subtitle1,
  description,
  formula,
  bold,
  medium,
  bgColor,
  valueColor,
  highlightSubtitle,
  value,
  hidesSubtitle1,
}: ItemProps) {
  const isEmphasised = bold || medium;
  const color = isEmphasised ? THEME.text : THEME.supportingText;
  const noteColor = highlightSubtitle ? THEME.text : THEME.faintText;
  const lines = [subtitle, hidesSubtitle1 ? undefined : subtitle1].filter(Boolean);
  return (
    <View style={[styles.row, bgColor ? [styles.coloured, { backgroundColor: bgColor }] : undefined]}>
      <View style={styles.grow}>
        <View style={styles.title}>
          <TXText
            type={bold ? fontType.BC_14 : fontType.BC_13}
            weight={medium ? FONTS.medium : FONTS.regular}
            color={color}
            style={styles.name}
          >
            {title}
          </TXText>
          <FormulaMark formula={formula} />
        </View>
        {lines.map((line) => (
          <TXText key={line} type={fontType.BC_12} color={bgColor ? THEME.text : noteColor}>
            {line}
          </TXText>
        ))}
        {description ? (
          <TXText type={fontType.BC_10} color={noteColor}>
            {description}
          </TXText>
        ) : null}
      </View>
      <TXText type={fontType.BC_14} weight={isEmphasised ? FONTS.semiBold : FONTS.regular} color={valueColor ?? color}>
        {amountText(value)}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: THEME.card,
    borderColor: THEME.line,
    borderRadius: normalize(16),
    borderWidth: 1,
    overflow: 'hidden',
    paddingBottom: normalize(8),
  },
  ribbon: { backgroundColor: '#5B43C9', marginBottom: normalize(8), padding: normalize(10) },
  centred: { textAlign: 'center' },
  // Extends to the bottom edge of the card.
  footer: {
    backgroundColor: THEME.raised,
    marginBottom: -normalize(8),
    marginTop: normalize(8),
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(10),
  },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(12),
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(8),
  },
  // Extends to the bottom edge of the card, as only the last row has a colour.
  coloured: { marginBottom: -normalize(8), marginTop: normalize(8), paddingVertical: normalize(12) },
  grow: { flex: 1 },
  title: { alignItems: 'center', columnGap: normalize(6), flexDirection: 'row', flexWrap: 'wrap' },
  name: { flexShrink: 1 },
  divider: { backgroundColor: THEME.line, height: 1, marginHorizontal: normalize(16), marginVertical: normalize(4) },
});
