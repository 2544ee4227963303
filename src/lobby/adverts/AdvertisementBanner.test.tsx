import { fireEvent, render, screen } from '@testing-library/react-native';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { AdvertisementBanner } from './AdvertisementBanner';
import { MixpanelEvents } from './events';

let mockEnableRedirection = false;
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  upgradeConfig: () => ({ enableRedirection: mockEnableRedirection }),
  openCashApp: (_source: string, _link: string, { onOpened }: { onOpened: () => void }) => onOpened(),
}));
jest.mock('@/src/core/analytics/mixpanelEvent');

test.each([
  ['the update screen is also tracked as a tap on its cross', true, 1],
  ['a link is not tracked as a tap on its cross', false, 0],
])('a tap on an advert that opens %s', (_, enableRedirection, count) => {
  mockEnableRedirection = enableRedirection;
  jest.mocked(mixpanelEvent).mockClear();
  const onClose = jest.fn();
  render(<AdvertisementBanner data={{ comingFrom: 'Wallet' }} onClose={onClose} />);
  fireEvent.press(screen.getByLabelText('Advertisement'));
  const names = jest.mocked(mixpanelEvent).mock.calls.map(([name]) => name);
  expect(names.filter((name) => name === MixpanelEvents.DAZO_ZIRU_AD_BANNER_CROSS_CLICKED)).toHaveLength(count);
  expect(onClose).toHaveBeenCalledTimes(1);
});
