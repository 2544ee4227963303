/** The parameters of the update dialogs. */

export interface ServerUpdateData {
  updateMessage?: string;
}

export interface SoftUpdateData {
  /** Shown as a strip, without the dialog's frame. */
  isStrip?: boolean;
}

export interface FlexibleUpdateData extends SoftUpdateData {
  /** Shows a popup with the new features instead of a strip. */
  showFeatureFlexiblePopUp?: boolean;
  /** The store allows the player to continue while the update downloads. */
  isFlexibleUpdateAllowed?: boolean;
  /** A background update could not be installed. */
  isInstallFailed?: boolean;
}
