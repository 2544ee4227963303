import type { OpenGallery } from './openGallery.types';

/** Phones have no gallery. */
export const openGallery: OpenGallery = () => false;
