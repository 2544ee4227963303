import '@/device/libraries';
import { openPhoneFrame } from '@/device/phoneFrame';

// The app's modules start their work when they load, so they load only where the app will run.
if (!openPhoneFrame()) require('@/src/app/main');
