import { registerRootPart } from '@/platform/core/root/registerRootPart';
import { LocationGate } from './LocationGate';

registerRootPart({ name: 'location gate', when: 'signedIn', Part: LocationGate });
