export const OTP_EVENT = 'OtpReceived';

export interface OtpReceived {
  /** The whole text of the SMS. */
  message: string;
}

export interface OtpReader {
  /** Starts to wait for an SMS. The messages come to whoever listens. */
  getOtp(): Promise<void>;
  onOtpReceived(listener: (event: OtpReceived) => void): () => void;
}
