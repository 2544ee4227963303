import { render } from '@testing-library/react-native';
import { openURL } from 'expo-linking';
import { WebPage } from './WebPage';
import type { WebPageProps } from './WebPage.types';

jest.mock('expo-linking', () => ({ openURL: jest.fn(async () => true) }));

const TERMS_URL = 'https://www.test/terms';

const webViewProps = (page: Partial<WebPageProps> = {}) =>
  render(<WebPage url={TERMS_URL} title="Terms" {...page} />).UNSAFE_getByType('WebView' as never).props;

test.each([
  ['https://test/privacy', 'in the app'],
  ['https://test.evil.example/', 'outside the app'],
  ['https://www.test@evil.example/', 'outside the app'],
  ['https://evil.example\\@www.test/', 'outside the app'],
  ['mailto:help@test', 'outside the app'],
  ['upi://pay?pa=thief@bank', 'nowhere'],
  ['intent://scan/#Intent;end', 'nowhere'],
  ['javascript:alert(1)', 'nowhere'],
])('on a page of www.test, a link to %s opens %s', (url, place) => {
  jest.mocked(openURL).mockClear();
  const props = webViewProps();
  // Without these, the web view would open some links without asking `onShouldStartLoadWithRequest`.
  expect(props).toMatchObject({ originWhitelist: ['*'], setSupportMultipleWindows: false });
  expect(props.onShouldStartLoadWithRequest({ url })).toBe(place === 'in the app');
  expect(jest.mocked(openURL).mock.calls).toEqual(place === 'outside the app' ? [[url]] : []);
});

test.each(['onContentProcessDidTerminate', 'onRenderProcessGone'])(
  'a page whose process is killed by the system counts as failed (%s)',
  (systemEvent) => {
    const onFail = jest.fn();
    webViewProps({ onFail })[systemEvent]();
    expect(onFail).toHaveBeenCalled();
  },
);

test('on Android, a third-party page does not clear the cookies that keep the player signed in', () => {
  expect(webViewProps({ isThirdParty: true })).toMatchObject({ incognito: false, thirdPartyCookiesEnabled: false });
});
