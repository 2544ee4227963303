import { configureStore } from '@reduxjs/toolkit';
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { platformReducers } from '@/platform/root/platformReducers';
import { useKycLanding } from '../useKycLanding';
import { KYCAndAddressLanding } from './KYCAndAddressLanding';

jest.mock('../useKycLanding');

test.each([
  ['is not offered from the profile', 'PROFILE_PAGE', 0],
  ['is offered from elsewhere', undefined, 1],
])('verifying the address later %s, also after a step', async (_, routeName, count) => {
  const documents = [{ documentType: KYC_METHOD_MAPPING.ADDRESS_VOTER, optional: true }];
  jest.mocked(useKycLanding).mockReturnValue({ data: { documents, isKycVerified: true } } as never);
  const store = configureStore({ reducer: platformReducers });
  const page = (params?: object) => (
    <Provider store={store}>
      <KYCAndAddressLanding navigation={{} as never} route={{ params } as never} />
    </Provider>
  );
  await render(page({ routeName }));
  // Each step returns to the page without parameters.
  await screen.rerender(page());
  expect(screen.queryAllByText('I’ll verify address later')).toHaveLength(count);
});
