import { type ComponentType, useEffect, useState } from 'react';
import { LoginIdentifiers } from './LoginIdentifiers';
import { type LoginOperations, loginOperations } from './loginOperations';

/** Gives a login screen the ways to sign in, and begins to gather what they send along. */
export function withLoginHoc<P extends object>(Screen: ComponentType<P & LoginOperations>) {
  return function LoginScreen(props: P) {
    const [identifiers] = useState(() => new LoginIdentifiers());
    const [operations] = useState(() => loginOperations(identifiers));
    useEffect(() => identifiers.gather(), [identifiers]);
    return <Screen {...props} {...operations} />;
  };
}
