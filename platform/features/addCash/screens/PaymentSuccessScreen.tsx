import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { BackButton } from '@/platform/ui/headers/BackButton';
import { PaymentSuccessDetails } from '../components/PaymentSuccessDetails';
import { trackReceiptBackPress } from '../events';

/** The receipt. It replaces add cash in the stack, so going back leads to the screen that opened add cash. */
export function PaymentSuccessScreen({ route, navigation }: ScreenProps<'AddCashSuccess'>) {
  const statusBarHeight = use(SafeAreaInsetsContext)?.top;
  const goBack = () => {
    trackReceiptBackPress();
    navigation.goBack();
  };
  return (
    <View style={styles.page}>
      <PaymentSuccessDetails
        orderDetails={route.params?.orderDetails}
        navigationBar={
          <View style={[styles.bar, { marginTop: statusBarHeight }]}>
            <BackButton onPress={goBack} />
          </View>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: THEME.page, flex: 1 },
  bar: { alignItems: 'center', flexDirection: 'row', minHeight: normalize(56), paddingHorizontal: normalize(16) },
});
