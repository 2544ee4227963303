import { setStringAsync } from 'expo-clipboard';

/** Returns whether the text was copied. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
