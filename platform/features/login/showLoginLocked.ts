import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { languagesJson } from '@/platform/i18n/languagesJson';

/**
 * The free edition leads to the cash edition instead. The cash editions have no text of their own for it: they show
 * what the server says, and whom to write to.
 */
export function showLoginLocked(message: string) {
  const free = TorvexPlatform.getFreeAppConfig();
  const supportEmail = TorvexPlatform.getSupportEmail() ?? '';
  const support = {
    showLink: supportEmail !== '',
    linkDesc: languagesJson.getValue('appPermission', 'queriesInfo'),
    linkText: supportEmail,
    link: `mailto:${supportEmail}`,
  };
  const data = free
    ? { ...free.loginBlockModal, link: free.cashAppLink ?? '' }
    : { title: 'Login is Locked', desc: message, ...support };
  // Whoever has mistyped a number goes back to it.
  openPlatformDialog('LOCKED_MODAL', { ...data, closable: true, source: 'Login' });
}
