import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { CloseButton } from '@/platform/ui/popups/CloseButton';
import type { OrderDetails } from '../records';
import { PaymentSuccessDetails } from './PaymentSuccessDetails';

/** The receipt in a sheet, after a deposit that was only needed to join a game. Usually the game then starts. */
export function PaymentSuccess({ orderDetails, onClose }: { orderDetails?: OrderDetails; onClose: () => void }) {
  // Keep the content while the sheet slides away.
  const [shown, setShown] = useState(orderDetails);
  if (orderDetails && orderDetails !== shown) setShown(orderDetails);
  return (
    <View style={styles.sheet}>
      <PaymentSuccessDetails
        isDeltaAmountFlow
        orderDetails={shown}
        navigationBar={
          <View style={styles.bar}>
            <CloseButton onPress={onClose} />
          </View>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { alignSelf: 'stretch', backgroundColor: THEME.page, maxHeight: '90%' },
  bar: { alignItems: 'flex-end', padding: normalize(16) },
});
