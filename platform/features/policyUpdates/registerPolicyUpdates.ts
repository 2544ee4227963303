import { registerRootPart } from '@/platform/core/registry/registerRootPart';
import { PolicyUpdatePopupContainer } from './PolicyUpdatePopupContainer';

registerRootPart({ name: 'policy updates', when: 'returning', Part: PolicyUpdatePopupContainer });
