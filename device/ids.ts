import { getRandomBytes, randomUUID } from 'expo-crypto';

/** A random UUID from the system's secure source. */
export const newId = (): string => randomUUID();

export const secureBytes = (count: number): Uint8Array => getRandomBytes(count);
