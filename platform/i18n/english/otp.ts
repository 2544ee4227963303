export const otp = {
  title: '',
  enterOTPInstruction1: '',
  enterOTPInstruction2: '',
  enterOTPMessage: 'Enter OTP sent to %s',
  resendTimerPrefix: '',
  second: '',
  resendOTP: '',
  otpTimeout: '',
  otpSuccess: '',
  wrongOTP: '',
  verify: '',
  edit: '',
};
