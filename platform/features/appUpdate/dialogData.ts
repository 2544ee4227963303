// The parameters of the update dialogs.

export interface ServerUpdateData {
  updateMessage?: string;
}

/** For the offer of an optional update. */
export interface SoftUpdateData {
  /** The dialog brings its own layout, such as a strip above the tabs, so it gets no full-screen frame. */
  isStrip?: boolean;
}

/** For the offer of an optional update from an app store. */
export interface FlexibleUpdateData extends SoftUpdateData {
  /** Shows a popup with the new features instead of a strip. */
  showFeatureFlexiblePopUp?: boolean;
  /** Whether the store lets the player continue while the update downloads. Undefined if it gave no clear answer. */
  isFlexibleUpdateAllowed?: boolean;
  /** An earlier update in the background could not be installed. */
  isInstallFailed?: boolean;
}
