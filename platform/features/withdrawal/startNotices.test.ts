import { configureStore } from '@reduxjs/toolkit';
import { closeDialog, updateDialogState } from '@/platform/core/dialogs/dialogActions';
import { openNextNotice } from '@/platform/core/dialogs/openNotice';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { tellTaxUpdate } from './startNotices';

const mockNotice = { shouldShow: true, title: 'Important TDS update' };
jest.mock('@/platform/core/remoteConfig/getConfig', () => ({
  getConfig: () => ({ withdrawTDSUpdateModal: mockNotice }),
}));

test.each([
  ['comes after another dialog', true, 'TDS_BLOCK_MODAL'],
  ['does not follow who was led back from the screen', false, 'NONE'],
])('the notice about tax %s', async (_, isStillWanted, shown) => {
  const store = configureStore({
    reducer: platformReducers,
    middleware: (defaults) => defaults({ serializableCheck: false }),
  });
  TorvexPlatform.setStoreInstance(store);
  store.dispatch(updateDialogState({ type: 'BLOCKED_INFO' }));
  let isWanted = true;
  await tellTaxUpdate(() => isWanted);
  isWanted = isStillWanted;
  store.dispatch(closeDialog());
  openNextNotice();
  expect(store.getState().dialog.type).toBe(shown);
});
