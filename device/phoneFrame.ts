import type { OpenPhoneFrame } from './phoneFrame.types';

export const openPhoneFrame: OpenPhoneFrame = () => false;
