import { AddCashRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const AddCash = lazyScreen(async () => (await import('./AddCash')).AddCash);

export const getAddCashGSTStack = ({ Screen }: StackNavigator) => (
  <Screen name={AddCashRoutes.ADD_CASH.mobileRoute} component={AddCash} />
);
