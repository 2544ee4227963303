import { ScrollView, StyleSheet, View } from 'react-native';
import { useWalletSwitch } from '@/platform/core/registry/WalletSwitchConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize, portraitHeight } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { VODLogo } from '@/platform/ui/VODLogo';
import type { KnowMoreTable } from './formateKnowMoreData';

/** The sheet that lists what an offer gives for each amount. Opened by a tap on the offer. */
export const KnowMoreComponent = ({ knowMoreData, onClose }: { knowMoreData: KnowMoreTable; onClose: () => void }) => (
  <Sheet
    picture={<DecoratedCoin />}
    title={knowMoreData.title}
    text={knowMoreData.subTitle}
    main={{ title: languagesJson.getValue('addCash', 'okButton'), onPress: onClose }}
    onClose={onClose}
  >
    <View role="table" style={styles.table}>
      <View role="row" style={[styles.row, styles.header]}>
        {knowMoreData.tableHeader.map(({ text, showVodIcon }) => (
          <View key={text} role="columnheader" style={styles.cell}>
            <TXText type={fontType.BC_14} weight={FONTS.medium}>
              {text}
            </TXText>
            {showVodIcon && <VODLogo logoStyle={styles.coin} />}
          </View>
        ))}
      </View>
      <ScrollView nestedScrollEnabled style={styles.rows}>
        {knowMoreData.tableData.map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows of an offer never change.
          <View key={index} role="row" style={[styles.row, styles.filled, index % 2 === 1 && styles.tinted]}>
            {row.map(({ data, subData }, column) => (
              <View key={knowMoreData.tableHeader[column]?.text} role="cell" style={styles.cell}>
                <TXText type={fontType.BC_13} color={THEME.supportingText} style={data === '-' && styles.none}>
                  {subData ? `${data} ${subData}` : data}
                </TXText>
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
    </View>
    {!knowMoreData.givesDiscountCredits && knowMoreData.tncData.length > 0 && (
      <View style={styles.terms}>
        <TXText role="heading" type={fontType.BC_14} weight={FONTS.medium}>
          {languagesJson.getValue('lifetimeSettlement', 'terms')}
        </TXText>
        {knowMoreData.tncData.map((term, index) => (
          <TXText key={term} type={fontType.BC_12} color={THEME.supportingText}>
            {`${index + 1}. ${term}`}
          </TXText>
        ))}
      </View>
    )}
  </Sheet>
);

/** Nothing with the classic wallet, which has no discount credits. */
function DecoratedCoin() {
  if (!useWalletSwitch()) return null;
  const decorations = { uri: CdnImages.decorations };
  return (
    <View style={styles.picture}>
      <Image aria-hidden source={decorations} style={styles.decorations} />
      <VODLogo logoStyle={styles.largeCoin} />
      <Image aria-hidden source={decorations} style={[styles.decorations, styles.mirrored]} />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  largeCoin: { height: normalize(72), width: normalize(72) },
  decorations: { height: normalize(76), width: normalize(84) },
  mirrored: { transform: [{ scaleX: -1 }] },
  table: {
    borderColor: THEME.fieldLine,
    borderRadius: normalize(16),
    borderWidth: 1,
    gap: normalize(10),
    padding: normalize(14),
  },
  terms: { gap: normalize(6) },
  // Only the rows scroll; the title, the terms and the button stay visible.
  rows: { flexGrow: 0, marginHorizontal: -normalize(6), maxHeight: portraitHeight * 0.4 },
  row: { flexDirection: 'row', gap: normalize(12) },
  filled: { borderRadius: normalize(8), padding: normalize(6) },
  tinted: { backgroundColor: THEME.raised },
  none: { flex: 1, textAlign: 'center' },
  header: { borderBottomWidth: 1, borderColor: THEME.fieldLine, paddingBottom: normalize(10) },
  cell: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: normalize(4) },
  coin: { height: normalize(16), width: normalize(16) },
});
