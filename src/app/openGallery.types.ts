/** Opens the gallery of UI components, for developers, if the page's address is "/gallery". Returns whether it did. */
export type OpenGallery = () => boolean;
