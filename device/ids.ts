import { randomUUID } from 'expo-crypto';

/** A random UUID from the system's secure source. */
export const newId = (): string => randomUUID();
