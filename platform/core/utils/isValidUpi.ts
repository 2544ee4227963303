/** Whether the text has the form of a UPI ID, such as "asha@okbank". Only the bank knows whether that exists. */
export const isValidUpi = (text: string): boolean => /^[\w.-]{3,}@[a-z][a-z\d]+$/i.test(text);
