import { lazy } from 'react';
import { AddCashRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';

const AddCash = lazy(() => import('./AddCash').then((module) => ({ default: module.AddCash })));

export const getAddCashGSTStack = ({ Screen }: StackNavigator) => (
  <Screen name={AddCashRoutes.ADD_CASH.mobileRoute} component={AddCash} />
);
