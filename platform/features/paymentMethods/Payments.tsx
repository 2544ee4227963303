import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { PaymentLogo } from '../addCash/components/PaymentLogo';
import { getAvailablePaymentMethods, type MethodRow } from '../addCash/getAvailablePaymentMethods';
import { getPaymentMethodImage } from '../addCash/paymentMethodConfig';
import type { MethodStepProps } from '../addCash/stepProps';
import { MethodEntry } from './MethodEntry';

/** How it is paid: one row for each method. */
export function Payments(step: MethodStepProps) {
  const { paymentConfig, amount, isPaymentStarted, onChangeExpressCheckout } = step;
  const maxUPIApps = useSelector(({ splashStore }: PlatformState) => splashStore.maxUPIAppsToShow);
  const [open, setOpen] = useState<MethodRow>();
  const sections = getAvailablePaymentMethods(paymentConfig, step, Number(amount), maxUPIApps || undefined);

  const choose = (row: MethodRow) => {
    if (isPaymentStarted) return;
    const { paymentType = '', paymentMethod = '', paymentInstrument = paymentMethod, isSaved = false } = row;
    // These want something typed in first.
    if (paymentType === 'CARD' || (paymentMethod === 'COLLECT' && !isSaved)) return setOpen(row);
    onChangeExpressCheckout({ key: '', paymentType, paymentInstrument, saved: isSaved });
  };
  const banks = paymentConfig.NETBANKING.recommendedBanks.map(
    (bank): MethodRow => ({ ...bank, paymentType: 'NETBANKING' }),
  );
  const onBack = () => (open ? setOpen(undefined) : step.onPressBack());
  const title = `${languagesJson.getValue('addCash', 'selectPaymentMode')} · ₹${amount}`;
  if (open) {
    return (
      <Screen title={open.displayName ?? title} onBack={onBack}>
        <MethodEntry row={open} step={step} />
      </Screen>
    );
  }
  return (
    <Screen title={title} onBack={onBack}>
      {Object.entries(sections).map(([mode, section]) => {
        const options = section?.options ?? [];
        const rows = mode === 'NETBANKING' && options.length > 0 ? banks : options.flatMap(unfolded);
        return (
          <View key={mode} style={styles.section}>
            <TXText role="heading" type={fontType.BC_14} weight={FONTS.semiBold}>
              {section?.title}
            </TXText>
            {section?.msg ? (
              <TXText type={fontType.BC_12} color={THEME.notice}>
                {section.msg}
              </TXText>
            ) : null}
            {rows.map((row) => (
              <Row key={`${row.paymentMethod}${row.cardFingerprint}`} row={row} onPress={() => choose(row)} />
            ))}
          </View>
        );
      })}
    </Screen>
  );
}

/** Wallets that the list keeps folded have rows of their own here; one that must be linked first has none. */
const unfolded = (row: MethodRow): MethodRow[] => {
  if (row.otherWallets) return row.otherWallets.map((wallet) => ({ ...wallet, paymentType: 'WALLET' }));
  return row.paymentMethod === 'PAYTM' && row.paymentType === 'WALLET' ? [] : [row];
};

function Row({ row, onPress }: { row: MethodRow; onPress: () => void }) {
  const { paymentType = '', paymentMethod = '', displayName, cardNumber, imgUrl, disabled, msg } = row;
  const typed = paymentType === 'COLLECT' ? row.paymentInstrument : undefined;
  return (
    <OpacitySurface disabled={disabled} onPress={onPress} style={[styles.row, disabled && styles.disabled]}>
      <PaymentLogo
        size={normalize(32)}
        image={imgUrl ? { uri: imgUrl } : getPaymentMethodImage(paymentType === 'CARD' ? paymentType : paymentMethod)}
      />
      <View style={styles.name}>
        <TXText type={fontType.BC_14}>{cardNumber ?? typed ?? displayName}</TXText>
        {msg ? (
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            {msg}
          </TXText>
        ) : null}
      </View>
      <Icon name="caret-right" size={normalize(16)} color={THEME.faintText} />
    </OpacitySurface>
  );
}

const styles = StyleSheet.create({
  section: { backgroundColor: THEME.card, borderRadius: normalize(20), gap: normalize(4), padding: normalize(16) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: normalize(56) },
  disabled: { opacity: 0.5 },
  name: { flex: 1 },
});
