/** What the dialogs of updates are opened with. */

export interface ServerUpdateData {
  updateMessage?: string;
}

export interface SoftUpdateData {
  /** The dialog host draws no frame for it. */
  isStrip?: boolean;
}

export interface FlexibleUpdateData extends SoftUpdateData {
  /** A popup that tells what is new, in place of a strip. */
  showFeatureFlexiblePopUp?: boolean;
  /** The store lets the player go on while the update loads. */
  isFlexibleUpdateAllowed?: boolean;
  /** One that was loading in the background could not be installed. */
  isInstallFailed?: boolean;
}
