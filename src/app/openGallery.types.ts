/** Opens the gallery of controls, images and sounds if the page's address asks for it. Returns whether it did. */
export type OpenGallery = () => boolean;
