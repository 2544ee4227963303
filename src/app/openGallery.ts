import type { OpenGallery } from './openGallery.types';

export const openGallery: OpenGallery = () => false;
