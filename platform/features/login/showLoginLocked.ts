import { updateDialogState } from '@/platform/core/dialogs/dialogActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';

/**
 * The free edition leads to the cash edition instead. The cash editions have no text of their own for it: they show
 * what the server says, and the user can close it.
 */
export function showLoginLocked(message: string) {
  const free = TorvexPlatform.getFreeAppConfig();
  const data = free
    ? { ...free.loginBlockModal, link: free.cashAppLink ?? '', closable: false, source: 'Login' }
    : { title: 'Login is Locked', desc: message, closable: true, source: 'Login' };
  TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState({ type: 'LOCKED_MODAL', data }));
}
