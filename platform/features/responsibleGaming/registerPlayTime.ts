import { registerRootPart } from '@/platform/core/root/registerRootPart';
import { PlayTime } from './PlayTime';

registerRootPart({ name: 'playTime', when: 'always', Part: PlayTime });
