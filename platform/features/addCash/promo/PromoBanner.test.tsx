import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { touchListeners } from '@/device/doubleTap';
import { PromoBanner } from './PromoBanner';

const showCodes = jest.fn();

function AmountStep() {
  const [code, setCode] = useState<string | undefined>('ZAVE50');
  return <PromoBanner couponCode={code} onShowPromo={showCodes} onApplyCouponCode={() => setCode(undefined)} />;
}

function tap(timestamp: number) {
  const event = { nativeEvent: { timestamp, pageX: 180, pageY: 400 } } as GestureResponderEvent;
  touchListeners.onTouchStartCapture(event);
  const button = screen.getByRole('button');
  fireEvent.press(button, { ...event, currentTarget: button });
  touchListeners.onTouchEndCapture(event);
}

test('a double tap removes the applied code without opening the list of codes', () => {
  render(<AmountStep />);
  tap(1_000);
  tap(1_200);
  expect(screen.getByText('Check/ Apply Coupon')).toBeTruthy();
  expect(showCodes).not.toHaveBeenCalled();
  tap(3_000);
  expect(showCodes).toHaveBeenCalledTimes(1);
});
