import { configureStore } from '@reduxjs/toolkit';
import { closeDialog, updateDialogState } from '@/platform/core/dialogs/dialogActions';
import { openNextNotice } from '@/platform/core/dialogs/openNotice';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { tellTaxPolicy, tellTaxUpdate } from './startNotices';

const mockNotice = { shouldShow: true, title: 'Important TDS update' };
jest.mock('@/platform/core/remoteConfig/getConfig', () => ({
  getConfig: () => ({ withdrawTDSUpdateModal: mockNotice }),
}));

test.each([
  ['its deduction', 'comes after another dialog', tellTaxUpdate, true, 'TDS_BLOCK_MODAL'],
  ['its deduction', 'does not follow who was led back from the screen', tellTaxUpdate, false, 'NONE'],
  ['the policy', 'does not follow them either', tellTaxPolicy, false, 'NONE'],
])('the notice about %s %s', async (_, __, tell, isStillWanted, shown) => {
  const store = configureStore({
    reducer: platformReducers,
    middleware: (defaults) => defaults({ serializableCheck: false }),
  });
  TorvexPlatform.setStoreInstance(store);
  store.dispatch(updateDialogState({ type: 'BLOCKED_INFO' }));
  let isWanted = true;
  await tell(() => isWanted);
  isWanted = isStillWanted;
  store.dispatch(closeDialog());
  openNextNotice();
  expect(store.getState().dialog.type).toBe(shown);
});
