import type { LabelPopup } from './labelPopup.types';

/** Does nothing on phones, where screen readers read a new popup's heading without help. */
export const labelPopup: LabelPopup = () => undefined;
