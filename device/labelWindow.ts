import type { LabelWindow } from './labelWindow.types';

/** Does nothing on phones, where screen readers read a new popup's heading without help. */
export const labelWindow: LabelWindow = () => undefined;
