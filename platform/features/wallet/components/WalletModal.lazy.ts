import { lazyComponent } from '@/platform/ui/lazyComponent';

/** For the free edition's wallet, which is part of the game. Loaded when it opens. */
export const WalletModal = lazyComponent(
  async () => (await import('./WalletModal')).WalletModal,
  () => null,
);
