import type { MethodRow } from '../../setup/getAvailablePaymentMethods';
import { MethodPanel } from '../components/MethodPanel';
import type { MethodStep } from '../methodStep';
import { GenericPayment } from '../rows/GenericPayment';

/** All UPI apps. The list of payment methods shows only the first ones, and opens this with "View All". */
export const UPIAppsList = ({ upiApps = [], step }: { upiApps?: MethodRow[]; step: MethodStep }) => (
  <MethodPanel>
    {upiApps.map((app) => (
      <GenericPayment key={app.paymentMethod} row={app} section="All" step={step} />
    ))}
  </MethodPanel>
);
