import { useEffect } from 'react';
import { onBackKey } from '@/device/backKey';
import { useAuthStore } from '@/platform/core/store/platformState';
import { Loader } from '../Loader';

/** The server may take a moment to hear of it: until then nothing else can be begun. */
export function SigningOut() {
  const { isLoggingOut } = useAuthStore();
  useEffect(() => (isLoggingOut ? onBackKey(() => true) : undefined), [isLoggingOut]);
  return <Loader isLoading={isLoggingOut} />;
}
