import type { ImageRequireSource } from 'react-native';

/** Returns the table unchanged, but typed: `require()` alone returns `any`. */
export const imageTable = <Key extends string | number>(images: Record<Key, ImageRequireSource>) => images;
