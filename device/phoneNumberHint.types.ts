/** The system's dialog with the phone's own numbers, so that the user needn't type one to sign in. */
export interface PhoneNumberHint {
  /** Returns the picked number as "+91" and ten digits. Throws if the user picks none or the phone has none. */
  getPhoneNo(): Promise<string>;
}
