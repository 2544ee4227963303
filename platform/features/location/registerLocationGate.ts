import { registerRootPart } from '@/platform/core/registry/registerRootPart';
import { LocationGate } from './LocationGate';

registerRootPart({ name: 'location gate', when: 'signedIn', Part: LocationGate });
