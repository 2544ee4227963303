// A page sends its requests to its own server. A phone build has to be told its servers, and must not guess.
const NEEDED = [
  ...['EXPO_PUBLIC_BASE_URL', 'EXPO_PUBLIC_S3_URL', 'EXPO_PUBLIC_SOCKET_HOST', 'EXPO_PUBLIC_HOST_URL'],
  // Without it, crashes are not reported.
  'EXPO_PUBLIC_EVENTS_URL',
];

const missing = NEEDED.filter((name) => !process.env[name]);
if (missing.length > 0) {
  console.error(`\nSet ${missing.join(', ')}: the phone app needs to know its servers.`);
  console.error('docs/phone.md says how, also for the local server.');
  process.exit(1);
}
