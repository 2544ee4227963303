import { useEffect } from 'react';
import { onBackKey } from '@/device/backKey';
import { useAuthStore } from '@/platform/core/store/platformState';
import { Loader } from '../Loader';

/** Covers the app with a loader during a logout, and ignores the back key, so that nothing else can be started. */
export function SigningOut() {
  const { isLoggingOut } = useAuthStore();
  // A listener that returns true has handled the back key.
  useEffect(() => (isLoggingOut ? onBackKey(() => true) : undefined), [isLoggingOut]);
  return <Loader isLoading={isLoggingOut} />;
}
