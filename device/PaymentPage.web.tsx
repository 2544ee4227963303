/** In a browser paymentSdk.web.ts lays the page over everything. */
export const PaymentPage = () => null;
