export const otp = {
  title: 'Verify Mobile Number',
  enterOTPInstruction1: 'One Time Password (OTP) has been sent',
  enterOTPInstruction2: 'to +91',
  enterOTPMessage: 'Enter OTP sent to %s',
  resendTimerPrefix: 'Resend OTP in',
  second: 'Sec',
  resendOTP: 'Resend OTP',
  otpTimeout: 'Please try again!',
  otpSuccess: 'Mobile number verified',
  wrongOTP: 'Incorrect OTP. Please try again.',
  verify: 'Verify',
  edit: 'Edit',
};
