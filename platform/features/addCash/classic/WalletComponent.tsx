import { StyleSheet, View } from 'react-native';
import { Payments } from '../methods/Payments';
import type { VisitProps } from '../screens/AddCashVisit';
import { PaymentViews } from '../screens/PaymentViews';
import { useAddCashScreen } from '../useAddCashScreen';
import { ClassicAddCash } from './ClassicAddCash';
import { classicStepOf } from './classicStep';

/** Add cash for the classic wallet: without tax, but with promo codes. The GST wallet has `AddCashVisit`. */
export function WalletComponent({ entry, navigation }: VisitProps) {
  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
  };
  const screen = useAddCashScreen('classic', entry, leave);
  return (
    <View style={styles.page}>
      {screen.methodStep ? <Payments {...screen.methodStep} /> : <ClassicAddCash {...classicStepOf(screen.visit)} />}
      <PaymentViews entry={entry} navigation={navigation} screen={screen} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
