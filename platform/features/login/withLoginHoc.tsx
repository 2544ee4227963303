import { type ComponentType, useEffect, useState } from 'react';
import { LoginIdentifiers } from './LoginIdentifiers';
import { type LoginOperations, loginOperations } from './loginOperations';

/** Passes the sign-in functions to a login screen, and starts to collect the data that they send. */
export function withLoginHoc<P extends object>(Screen: ComponentType<P & LoginOperations>) {
  return function LoginScreen(props: P) {
    const [identifiers] = useState(() => new LoginIdentifiers());
    const [operations] = useState(() => loginOperations(identifiers));
    useEffect(() => identifiers.gather(), [identifiers]);
    return <Screen {...props} {...operations} />;
  };
}
