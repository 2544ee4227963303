export const OTP_EVENT = 'OtpReceived';

export interface OtpReceived {
  /** The full text of the SMS. */
  message: string;
}

export interface OtpReader {
  /** Starts to wait for an SMS. Listeners receive the messages. */
  getOtp(): Promise<void>;
  onOtpReceived(listener: (event: OtpReceived) => void): () => void;
}
