import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { languagesJson } from '@/platform/i18n/languagesJson';

/**
 * Opens the dialog which says that the server refuses to sign this user in. The free edition offers the cash edition
 * instead; the cash editions show the server's message and the support address.
 */
export function showLoginLocked(message: string) {
  const freeAppConfig = TorvexPlatform.getFreeAppConfig();
  const supportEmail = TorvexPlatform.getSupportEmail() ?? '';
  const support = {
    showLink: supportEmail !== '',
    linkDesc: languagesJson.getValue('appPermission', 'queriesInfo'),
    linkText: supportEmail,
    link: `mailto:${supportEmail}`,
  };
  const data = freeAppConfig
    ? { ...freeAppConfig.loginBlockModal, link: freeAppConfig.cashAppLink ?? '' }
    : { title: 'Login is Locked', desc: message, ...support };
  // Closable, so that a user who mistyped the number can correct it.
  openPlatformDialog('LOCKED_MODAL', { ...data, closable: true, source: 'Login' });
}
