import { registerRootPart } from '@/platform/core/root/registerRootPart';
import { PolicyUpdatePopupContainer } from './PolicyUpdatePopupContainer';

registerRootPart({ name: 'policy updates', when: 'returning', Part: PolicyUpdatePopupContainer });
