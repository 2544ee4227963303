import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { amountStepOf } from '../addCashSteps';
import { AmountStep } from '../amount/AmountStep';
import { Payments } from '../methods/Payments';
import type { AddCashEntry } from '../routes';
import { useAddCashScreen } from '../useAddCashScreen';
import { PaymentViews } from './PaymentViews';

export interface VisitProps {
  /** How add cash was opened. */
  entry: AddCashEntry;
  navigation: ScreenProps<'AddCash'>['navigation'];
}

/**
 * The add-cash screen for players with a GST wallet. Shows the amount step or the payment methods, and the state of the
 * payment over them. (`WalletComponent` is the one for the classic wallet.)
 */
export function AddCashVisit({ entry, navigation }: VisitProps) {
  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
  };
  const screen = useAddCashScreen('gst', entry, leave);
  return (
    <View style={styles.page}>
      {screen.methodStep ? <Payments {...screen.methodStep} /> : <AmountStep {...amountStepOf(screen.visit)} />}
      <PaymentViews entry={entry} navigation={navigation} screen={screen} leave={leave} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
