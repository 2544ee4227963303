/** Shows the page of controls, pictures, sounds and animations where its address is asked for. True when it does. */
export type OpenGallery = () => boolean;
