import { TdsRoute } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const TDSCertificate = lazyScreen(async () => (await import('./screens/TDSCertificate')).TDSCertificate);
const TDSTransactionDetails = lazyScreen(
  async () => (await import('./screens/TDSTransactionDetails')).TDSTransactionDetails,
);
const TDSCertificateReports = lazyScreen(
  async () => (await import('./screens/TDSCertificateReports')).TDSCertificateReports,
);
const TdsBreakdown = lazyScreen(async () => (await import('./screens/TdsBreakdown')).TdsBreakdown);

export const getTdsStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={TdsRoute.TDS_CERTIFICATE.mobileRoute} component={TDSCertificate} />
    <Screen name={TdsRoute.TDS_TRANSACTION_DETAILS.mobileRoute} component={TDSTransactionDetails} />
    <Screen name={TdsRoute.TDS_CERTIFICATE_REPORTS.mobileRoute} component={TDSCertificateReports} />
    <Screen name={TdsRoute.TDS_BREAKDOWN.mobileRoute} component={TdsBreakdown} />
  </>
);
