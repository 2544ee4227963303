/** The space in which the app is laid out, in density-independent pixels. */
export interface AppWindow {
  width: number;
  height: number;
  /** The shorter side, limited on tablets and in browsers. The sizes of texts and components are scaled by it. */
  shorter: number;
  longer: number;
}
