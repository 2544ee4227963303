import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { languagesJson } from '@/platform/i18n/languagesJson';

/**
 * Explains that the login is locked. The free edition offers the cash edition instead. The cash editions show the
 * server's message and the support address.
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
  // Closable, so that a user who mistyped the number can correct it.
  openPlatformDialog('LOCKED_MODAL', { ...data, closable: true, source: 'Login' });
}
