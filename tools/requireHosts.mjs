// A page asks the server that it came from. A phone has to be told, and its build must not guess.
const NEEDED = [
  ...['EXPO_PUBLIC_BASE_URL', 'EXPO_PUBLIC_S3_URL', 'EXPO_PUBLIC_SOCKET_HOST', 'EXPO_PUBLIC_HOST_URL'],
  // Without it nobody hears of a crash.
  'EXPO_PUBLIC_EVENTS_URL',
];

const missing = NEEDED.filter((name) => !process.env[name]);
if (missing.length > 0) {
  console.error(`\nSet ${missing.join(', ')}: the phone app needs to know its servers.`);
  console.error('docs/phone.md says how, also for the local server.');
  process.exit(1);
}
