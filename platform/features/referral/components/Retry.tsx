import { ApiFailed } from '@/platform/ui/ApiFailed';

/** Replaces content that could not be loaded. */
export const Retry = ({ onPress }: { onPress: () => void }) => (
  <ApiFailed title="Couldn't load content" onRetry={onPress} />
);
