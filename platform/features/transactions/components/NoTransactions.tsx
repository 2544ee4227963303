import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { MainButton } from '@/platform/ui/MainButton';

interface Props {
  /** `aTrans` is for all transactions of the older history, `wTrans` for its withdrawals. */
  picture?: 'noTransactions' | 'aTrans' | 'wTrans';
  text?: string;
  /** A button for what would create a first transaction, such as a deposit. */
  action?: { title: string; onPress: () => void };
}

/** Shown in place of an empty list of transactions. */
export function NoTransactions({
  picture = 'noTransactions',
  text = languagesJson.getValue('myTransactions', 'noTransactionMsg'),
  action,
}: Props) {
  return (
    <View style={styles.page}>
      <Image aria-hidden source={{ uri: CdnImages[picture] }} resizeMode="contain" style={styles.picture} />
      <TXText type={fontType.BC_14} weight={FONTS.medium} style={styles.text}>
        {text}
      </TXText>
      {action && <MainButton {...action} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', flexGrow: 1, gap: normalize(16), justifyContent: 'center', padding: normalize(24) },
  picture: { height: normalize(150), width: normalize(200) },
  text: { textAlign: 'center' },
});
