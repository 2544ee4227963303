/** Returns true once texts can be rendered. A font that fails to load must not keep the app from opening. */
export type UseAppFonts = () => boolean;
