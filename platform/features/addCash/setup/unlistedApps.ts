import type { PaymentConfig, PaymentOption } from '@/platform/core/remoteConfig/configRecords';
import { platformState } from '@/platform/core/store/platformState';

/** Returns the installed payment apps that the configuration does not list; none if it lists none, so offers no UPI. */
export const unlistedApps = ({ UPI }: PaymentConfig, installedPackages: string[]) =>
  UPI.allOptions.length > 0 ? installedPackages.filter((id) => !UPI.allOptions.some(({ pkgId }) => pkgId === id)) : [];

/** Adds these apps to the configuration, so that players can choose them, if the server's settings allow it. */
export function addUnlistedApps(config: PaymentConfig, installedPackages: string[]): PaymentConfig {
  const { splashStore, paymentStore } = platformState();
  const listed = config.UPI.allOptions;
  const unlisted = unlistedApps(config, installedPackages);
  if (!splashStore.showUnknownUPIApps || unlisted.length === 0) return config;
  const added = unlisted.map((id): PaymentOption => {
    const app = paymentStore.installedApps.find(({ packageName }) => packageName === id);
    return {
      unknown: true,
      disabled: false,
      display: true,
      displayName: String(app?.appName ?? id),
      msg: '',
      paymentMethod: id,
      color: '#EE7D08',
      pkgId: id,
      iOSPkgId: id,
      OS: ['ios', 'android'],
    };
  });
  return { ...config, UPI: { ...config.UPI, allOptions: [...listed, ...added] } };
}
