import { StyleSheet, View } from 'react-native';
import { Payments } from '../methods/Payments';
import { PaymentViews, type VisitProps } from '../screens/PaymentViews';
import { useAddCashScreen } from '../useAddCashScreen';
import { ClassicAddCash } from './ClassicAddCash';
import { classicStepOf } from './classicStep';

/** Add cash for the classic wallet: without tax, but with promo codes. The GST wallet has `AddCashVisit`. */
export function WalletComponent(props: VisitProps) {
  const { entry, navigation } = props;
  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
  };
  const screen = useAddCashScreen('classic', entry, leave);
  return (
    <View style={styles.page}>
      {screen.methodStep ? <Payments {...screen.methodStep} /> : <ClassicAddCash {...classicStepOf(screen.visit)} />}
      <PaymentViews {...props} screen={screen} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
