import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { amountStepOf } from '../addCashSteps';
import { AmountStep } from '../amount/AmountStep';
import { Payments } from '../methods/Payments';
import type { AddCashEntry } from '../routes';
import { useAddCashScreen } from '../useAddCashScreen';
import { PaymentViews } from './PaymentViews';

export interface VisitProps {
  entry: AddCashEntry;
  navigation: ScreenProps<'AddCash'>['navigation'];
}

/** The add-cash screen for the GST wallet. `WalletComponent` is the one for the classic wallet. */
export function AddCashVisit({ entry, navigation }: VisitProps) {
  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
  };
  const screen = useAddCashScreen('gst', entry, leave);
  return (
    <View style={styles.page}>
      {screen.methodStep ? <Payments {...screen.methodStep} /> : <AmountStep {...amountStepOf(screen.visit)} />}
      <PaymentViews entry={entry} navigation={navigation} screen={screen} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
