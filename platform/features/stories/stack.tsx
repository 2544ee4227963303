import { StoryRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const StoryViewScreen = lazyScreen(async () => (await import('./StoryViewScreen')).StoryViewScreen);

export const getStoryStack = ({ Screen }: StackNavigator) => (
  <Screen name={StoryRoutes.STORY_SCREEN.mobileRoute} component={StoryViewScreen} />
);
