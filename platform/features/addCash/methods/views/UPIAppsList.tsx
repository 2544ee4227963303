import type { MethodRow } from '../../setup/getAvailablePaymentMethods';
import { MethodCard } from '../components/MethodCard';
import type { MethodStep } from '../methodStep';
import { GenericPayment } from '../rows/GenericPayment';

export const UPIAppsList = ({ upiApps = [], step }: { upiApps?: MethodRow[]; step: MethodStep }) => (
  <MethodCard>
    {upiApps.map((app) => (
      <GenericPayment key={app.paymentMethod} row={app} section="All" step={step} />
    ))}
  </MethodCard>
);
