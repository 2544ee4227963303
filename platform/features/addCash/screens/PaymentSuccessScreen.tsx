import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { BackButton } from '@/platform/ui/BackButton';
import { HeaderRow } from '@/platform/ui/HeaderRow';
import { PaymentSuccessDetails } from '../components/PaymentSuccessDetails';
import { leftReceipt } from '../events';

/** Takes the place of add cash, so that back leads to where that was opened. */
export function PaymentSuccessScreen({ route, navigation }: ScreenProps<'AddCashSuccess'>) {
  const goBack = () => {
    leftReceipt();
    navigation.goBack();
  };
  return (
    <View style={styles.page}>
      <PaymentSuccessDetails
        orderDetails={route.params?.orderDetails}
        navigationBar={
          <HeaderRow>
            <BackButton onPress={goBack} />
          </HeaderRow>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: '#170C29', flex: 1 } });
