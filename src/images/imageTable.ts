import type { ImageRequireSource } from 'react-native';

/** Gives the images their type, as require() returns `any`. */
export const imageTable = <Key extends string | number>(images: Record<Key, ImageRequireSource>) => images;
