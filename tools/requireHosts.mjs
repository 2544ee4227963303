// Stops a build for phones if the addresses of its servers are not set. (In a browser, the app uses the server that its
// page came from.)
const REQUIRED = [
  ...['EXPO_PUBLIC_BASE_URL', 'EXPO_PUBLIC_S3_URL', 'EXPO_PUBLIC_SOCKET_HOST', 'EXPO_PUBLIC_HOST_URL'],
  // Without it, crashes are not reported.
  'EXPO_PUBLIC_EVENTS_URL',
];

const missing = REQUIRED.filter((name) => !process.env[name]);
if (missing.length > 0) {
  console.error(`\nSet ${missing.join(', ')}: the phone app needs to know its servers.`);
  console.error('docs/phone.md says how, also for the local server.');
  process.exit(1);
}
