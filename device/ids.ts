import { randomUUID } from 'expo-crypto';

/** Returns a random UUID from the system's secure source. */
export const newId = (): string => randomUUID();
