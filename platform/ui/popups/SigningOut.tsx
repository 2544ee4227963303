import { useEffect } from 'react';
import { onBackKey } from '@/device/backKey';
import { useAuthStore } from '@/platform/core/store/platformState';
import { Loader } from '../Loader';

/** Blocks the app while the server is being notified of a logout, so that nothing else can be started. */
export function SigningOut() {
  const { isLoggingOut } = useAuthStore();
  useEffect(() => (isLoggingOut ? onBackKey(() => true) : undefined), [isLoggingOut]);
  return <Loader isLoading={isLoggingOut} />;
}
