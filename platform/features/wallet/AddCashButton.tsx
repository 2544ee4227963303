import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { onAppState } from '@/device/appState';
import { rupeeSymbol } from '@/platform/core/constants';
import { useMoney } from '@/platform/core/profile/money';
import type { Balances } from '@/platform/core/profile/ProfileState';
import { fetchCurrentBalanceAction } from '@/platform/core/profile/profileActions';
import { useWalletSwitch } from '@/platform/core/registry/WalletSwitchConfig';
import { useAuthStore } from '@/platform/core/store/platformState';
import { FONTS } from '@/platform/core/theme/FONTS';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedAmount } from '@/platform/core/utils/amounts';
import { openAddCash } from '@/platform/features/addCash/openAddCash';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { GradientFill } from '@/platform/ui/GradientFill';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Shimmer } from '@/platform/ui/Shimmer';
import { balancePressed } from './events';

/**
 * Shows the balance in the lobby's header, and opens the add-cash screen. Refreshes the balance whenever the screen or
 * the app gets the focus. `isFirstVariant` selects a small yellow button, which the app doesn't use at present.
 */
export function AddCashButton({ isFirstVariant = false }) {
  const dispatch = useDispatch();
  const money = useMoney();
  const { userId } = useAuthStore();
  const isGstWallet = useWalletSwitch();
  useFocusEffect(
    useCallback(() => {
      const refresh = () => void dispatch(fetchCurrentBalanceAction());
      refresh();
      return onAppState((state) => state === 'active' && refresh());
    }, [dispatch]),
  );
  if (!userId) return null;
  const currencySign = isFirstVariant && isGstWallet ? '' : rupeeSymbol;
  const amount =
    money.state === 'known' ? `${currencySign}${getFormattedAmount(shownBalance(money, isGstWallet))}` : undefined;
  const color = isFirstVariant ? THEME.onWhite.text : THEME.text;
  const shadow = !isFirstVariant && labelShadow;
  const addCash = languagesJson.getValue('headerTitle', 'addCash');
  return (
    <View style={styles.row}>
      {money.state === 'known' && !isGstWallet && money.bonusBalance > 0 && (
        <View style={styles.texts}>
          <TXText type={fontType.BC_10} color={THEME.supportingText}>
            {languagesJson.getValue('myWallet', 'bonus')}
          </TXText>
          <TXText type={fontType.BC_10}>{`${rupeeSymbol}${getFormattedAmount(money.bonusBalance)}`}</TXText>
        </View>
      )}
      <OpacitySurface
        aria-label={[addCash, amount].filter(Boolean).join(', ')}
        onPress={() => openAddCash(balancePressed())}
        style={styles.touch}
      >
        <View style={styles.pill}>
          <GradientFill colors={isFirstVariant ? GRADIENTS.addCashBtn : THEME.mainAction} />
          <View style={styles.texts}>
            <TXText type={isFirstVariant ? fontType.BC_9 : fontType.BC_10} color={color} style={shadow}>
              {addCash}
            </TXText>
            {money.state === 'unknown' && (
              <Shimmer width={normalize(48)} height={normalize(12)} style={styles.placeholder} />
            )}
            {amount && (
              <TXText
                aria-label="Total balance"
                type={isFirstVariant ? fontType.BC_10 : fontType.BC_12}
                color={color}
                weight={FONTS.bold}
                style={shadow}
                numberOfLines={1}
              >
                {amount}
              </TXText>
            )}
          </View>
          <Icon name="plus" size={normalize(16)} color={color} />
        </View>
      </OpacitySurface>
    </View>
  );
}

/** The total of the classic wallet contains the bonus, which is shown separately here. */
const shownBalance = ({ totalBalance, cashBalance, instantCash }: Balances, isGstWallet: boolean) =>
  isGstWallet ? totalBalance : cashBalance + instantCash;

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  touch: { justifyContent: 'center', minHeight: normalize(48) },
  pill: {
    alignItems: 'center',
    borderRadius: normalize(8),
    flexDirection: 'row',
    gap: normalize(8),
    minHeight: normalize(36),
    overflow: 'hidden',
    paddingHorizontal: normalize(10),
    paddingVertical: normalize(2),
  },
  texts: { alignItems: 'flex-end' },
  // As high as the amount that replaces it.
  placeholder: { borderRadius: normalize(4), marginVertical: normalize(3) },
});
