/**
 * If the page's address is "/gallery", opens a page with all UI components, images and sounds, for developers, instead
 * of the app. Returns whether it did.
 */
export type OpenGallery = () => boolean;
