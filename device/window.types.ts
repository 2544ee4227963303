export interface AppWindow {
  width: number;
  height: number;
  /** All sizes are derived from it. */
  shorter: number;
  longer: number;
}
