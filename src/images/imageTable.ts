import type { ImageRequireSource } from 'react-native';

/** Gives require(), which answers any type, the one that it has for a picture. */
export const imageTable = <Key extends string | number>(images: Record<Key, ImageRequireSource>) => images;
