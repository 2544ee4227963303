import { lazy } from 'react';
import { GuideRoute } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';

const Guide = lazy(() => import('./Guide').then((module) => ({ default: module.Guide })));

export const getGuideStack = ({ Screen }: StackNavigator) => (
  <Screen name={GuideRoute.GUIDE.mobileRoute} component={Guide} />
);
