import { StyleSheet, View } from 'react-native';
import { amountStepOf } from '../addCashSteps';
import { AmountStep } from '../amount/AmountStep';
import { Payments } from '../methods/Payments';
import { useAddCashScreen } from '../useAddCashScreen';
import { PaymentViews, type VisitProps } from './PaymentViews';

/** The add-cash screen for the GST wallet. `WalletComponent` is the one for the classic wallet. */
export function AddCashVisit(props: VisitProps) {
  const { entry, navigation } = props;
  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
  };
  const screen = useAddCashScreen('gst', entry, leave);
  return (
    <View style={styles.page}>
      {screen.methodStep ? <Payments {...screen.methodStep} /> : <AmountStep {...amountStepOf(screen.visit)} />}
      <PaymentViews {...props} screen={screen} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
