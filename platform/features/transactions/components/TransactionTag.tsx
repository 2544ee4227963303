import { StyleSheet } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';

const TAGS = {
  Success: { color: 'rgb(66, 194, 6)', text: 'success' },
  Failure: { color: 'rgb(238, 77, 55)', text: 'failure' },
  Processing: { color: 'rgb(240, 141, 50)', text: 'processing' },
} as const;

const isStatus = (tagType: string): tagType is keyof typeof TAGS => tagType in TAGS;

/** A label with a transaction's status. Games and rewards have none: their `txnSubCategory` is something else. */
export function TransactionTag({ tagType = '' }: { tagType?: string }) {
  if (!isStatus(tagType)) return null;
  const { color, text } = TAGS[tagType];
  return (
    <TXText
      type={fontType.BC_10}
      weight={FONTS.semiBold}
      color="#392656"
      style={[styles.tag, { backgroundColor: color }]}
    >
      {languagesJson.getValue('myTransactions', text)}
    </TXText>
  );
}

const styles = StyleSheet.create({
  tag: {
    alignSelf: 'center',
    borderRadius: normalize(4),
    overflow: 'hidden',
    paddingHorizontal: normalize(4),
    paddingVertical: normalize(2),
  },
});
