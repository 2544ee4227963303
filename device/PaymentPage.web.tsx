/** Renders nothing: in browsers, paymentSdk.web.ts adds the payment page to the document itself. */
export const PaymentPage = () => null;
