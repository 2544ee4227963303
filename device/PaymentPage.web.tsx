/** In browsers paymentSdk.web.ts shows the payment page over the app. */
export const PaymentPage = () => null;
