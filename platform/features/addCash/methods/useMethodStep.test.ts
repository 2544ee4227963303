import { act, renderHook } from '@testing-library/react-native';
import { pressBackKey } from '@/device/backKey';
import { PaymentProvider } from '@/platform/core/payments/PaymentProvider';
import type { MethodStepProps } from '../stepProps';
import { useMethodStep } from './useMethodStep';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: require('react').useEffect }));

test('the back key closes an open payment page first, and only then the form below it', async () => {
  const props = { paymentConfig: {} } as unknown as MethodStepProps;
  const { result } = await renderHook(() => useMethodStep(props));
  act(() => result.current.step.openView({ method: 'COLLECT' }));
  jest.spyOn(PaymentProvider, 'onBackPressed').mockReturnValueOnce(true);
  act(() => void pressBackKey());
  expect(result.current.view).toEqual({ method: 'COLLECT' });
  act(() => void pressBackKey());
  expect(result.current.view).toBeUndefined();
});
