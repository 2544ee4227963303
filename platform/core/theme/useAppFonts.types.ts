/** True once texts can be drawn. A font that does not load must not keep the app closed. */
export type UseAppFonts = () => boolean;
