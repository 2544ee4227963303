import { type ComponentType, useEffect, useState } from 'react';
import { LoginIdentifiers } from './LoginIdentifiers';
import { type LoginOperations, loginOperations } from './loginOperations';

/**
 * Wraps a login screen: passes it the functions that sign in (`LoginOperations`), and starts to collect the data about
 * the device that they send.
 */
export function withLoginHoc<P extends object>(Screen: ComponentType<P & LoginOperations>) {
  return function LoginScreen(props: P) {
    const [identifiers] = useState(() => new LoginIdentifiers());
    const [operations] = useState(() => loginOperations(identifiers));
    useEffect(() => identifiers.gather(), [identifiers]);
    return <Screen {...props} {...operations} />;
  };
}
