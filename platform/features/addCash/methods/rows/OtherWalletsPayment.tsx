import { useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import type { PaymentOption } from '@/platform/core/remoteConfig/configRecords';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { PaymentLogo } from '../../components/PaymentLogo';
import { getPaymentMethodImage, isDisabledText, isMaxAddLimitError } from '../../setup/paymentMethodConfig';
import { MethodRowFrame, OptionNote, RowArrow } from '../components/MethodRowFrame';
import type { MethodStep } from '../methodStep';

/** The row "Other Wallets". A tap unfolds the less common wallets, and a tap on one of those pays with it. */
export function OtherWalletsPayment({ wallets, step }: { wallets: PaymentOption[]; step: MethodStep }) {
  const [isExpanded, setExpanded] = useState(false);
  const isUnusable = ({ disabled, maxAmountLimit }: PaymentOption) =>
    isDisabledText(disabled, step.amount, maxAmountLimit);
  const pay = (wallet: PaymentOption) => {
    if (wallet.disabled) return step.showMessage(`${wallet.displayName} is down. Please try other method`);
    if (isMaxAddLimitError(step.amount, wallet.maxAmountLimit)) return;
    if (step.isPayingBy('WALLET', wallet.paymentMethod)) return;
    step.pay({ paymentType: 'WALLET', paymentInstrument: wallet.paymentMethod });
  };
  return (
    <MethodRowFrame
      image="bottombar_wallet_active"
      title={languagesJson.getValue('addCash', 'otherWallets')}
      step={step}
      end={<RowArrow name={isExpanded ? 'caret-up' : 'caret-down'} />}
      isExpanded={isExpanded}
      onPress={() => setExpanded(!isExpanded)}
    >
      {isExpanded && (
        <>
          {wallets.map((wallet) => (
            <OptionNote key={wallet.paymentMethod} option={wallet} />
          ))}
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
            {wallets.map((wallet) => (
              <OpacitySurface key={wallet.paymentMethod} onPress={() => pay(wallet)} style={styles.tile}>
                <View collapsable={false} style={[styles.wallet, isUnusable(wallet) && styles.dimmed]}>
                  <PaymentLogo image={getPaymentMethodImage(wallet.paymentMethod)} size={normalize(32)} />
                  <TXText type={fontType.BC_12} color={THEME.onWhite.text}>
                    {wallet.displayName}
                  </TXText>
                </View>
                {step.isPayingBy('WALLET', wallet.paymentMethod) && (
                  <View style={styles.busy}>
                    <ActivityIndicator color={THEME.onWhite.success} />
                  </View>
                )}
              </OpacitySurface>
            ))}
          </ScrollView>
        </>
      )}
    </MethodRowFrame>
  );
}

const styles = StyleSheet.create({
  tiles: { gap: normalize(12) },
  tile: {
    alignItems: 'center',
    borderColor: THEME.onWhite.line,
    borderRadius: normalize(12),
    borderWidth: 1,
    minWidth: normalize(96),
    overflow: 'hidden',
    padding: normalize(12),
  },
  wallet: { alignItems: 'center', gap: normalize(8) },
  dimmed: { opacity: 0.5 },
  busy: { ...StyleSheet.absoluteFill, backgroundColor: '#FFFFFFCC', justifyContent: 'center' },
});
