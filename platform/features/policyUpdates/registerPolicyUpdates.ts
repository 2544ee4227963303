import { registerRootPart } from '@/platform/core/registry/registerRootPart';
import { PolicyUpdatePopupContainer } from './PolicyUpdatePopupContainer';

// Only for returning users: new ones have just accepted the current policies by signing up.
registerRootPart({ name: 'policy updates', when: 'returning', Part: PolicyUpdatePopupContainer });
