export const OTP_EVENT = 'OtpReceived';

export interface OtpReceived {
  /** The text of the SMS, or only its code if a browser has read it. */
  message: string;
}

/** Reads the SMS with the sign-in code ("OTP"), so that the player doesn't have to type it. */
export interface OtpReader {
  /** Starts to wait for an SMS, which the listeners of `onOtpReceived` then get. */
  getOtp(): Promise<void>;
  onOtpReceived(listener: (event: OtpReceived) => void): () => void;
}
