import { registerRootPart } from '@/platform/core/registry/registerRootPart';
import { LocationGate } from './LocationGate';

// The check can start on any screen, so its sheets are mounted beside all screens.
registerRootPart({ name: 'location gate', when: 'signedIn', Part: LocationGate });
