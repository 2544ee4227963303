import { ApiFailed } from '@/platform/ui/ApiFailed';

/** In place of what could not be loaded. */
export const Retry = ({ onPress }: { onPress: () => void }) => (
  <ApiFailed title="Couldn't load content" onRetry={onPress} />
);
