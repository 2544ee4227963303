export interface AppWindow {
  width: number;
  height: number;
  /** What all sizes come from. */
  shorter: number;
  longer: number;
}
