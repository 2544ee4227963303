import { render } from '@testing-library/react-native';
import { openURL } from 'expo-linking';
import { WebPage } from './WebPage';

jest.mock('expo-linking', () => ({ openURL: jest.fn(async () => true) }));

const START = 'https://www.test/terms';

test.each([
  ['https://test/privacy', 'here'],
  ['https://test.evil.example/', 'outside'],
  ['https://www.test@evil.example/', 'outside'],
  ['https://evil.example\\@www.test/', 'outside'],
  ['mailto:help@test', 'outside'],
  ['upi://pay?pa=thief@bank', 'nowhere'],
  ['intent://scan/#Intent;end', 'nowhere'],
  ['javascript:alert(1)', 'nowhere'],
])('a link to %s opens %s', (url, place) => {
  jest.mocked(openURL).mockClear();
  const { props } = render(<WebPage url={START} title="Terms" />).UNSAFE_getByType('WebView' as never);
  expect(props).toMatchObject({ originWhitelist: ['*'], setSupportMultipleWindows: false });
  expect(props.onShouldStartLoadWithRequest({ url })).toBe(place === 'here');
  expect(jest.mocked(openURL).mock.calls).toEqual(place === 'outside' ? [[url]] : []);
});

test.each(['onContentProcessDidTerminate', 'onRenderProcessGone'])(
  'a page whose process is killed by the system counts as failed (%s)',
  (end) => {
    const onFail = jest.fn();
    const { props } = render(<WebPage url={START} title="Terms" onFail={onFail} />).UNSAFE_getByType(
      'WebView' as never,
    );
    props[end]();
    expect(onFail).toHaveBeenCalled();
  },
);

test('a third-party page does not clear the cookies that keep the player signed in', () => {
  const { props } = render(<WebPage url={START} title="Terms" isForeign />).UNSAFE_getByType('WebView' as never);
  expect(props).toMatchObject({ incognito: false, thirdPartyCookiesEnabled: false });
});
