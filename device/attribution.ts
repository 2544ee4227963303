import { NativeModules } from 'react-native';

interface Attribution {
  /** The service's own id of this installation. */
  installationId(): Promise<string | undefined>;
  /** Which campaign led to the installation, with the service's names. It comes as soon as the service knows. */
  campaign(): Promise<Record<string, unknown> | undefined>;
}

/** The host app's module starts the service by itself. Without it nobody knows of a campaign. */
const host = (): Partial<Attribution> => NativeModules.AttributionModule ?? {};

export const attribution: Attribution = {
  installationId: async () => host().installationId?.(),
  campaign: async () => host().campaign?.(),
};
