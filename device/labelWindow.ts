import type { LabelWindow } from './labelWindow.types';

/** On phones, screen readers read a new window from its top without help. */
export const labelWindow: LabelWindow = () => undefined;
