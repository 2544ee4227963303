import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { uploadUserDocument } from '../influencerActions';
import { userDocumentUploaded } from '../influencerResults';
import { pickPicture } from './pickPicture';
import { useApplication } from './useApplication';

jest.mock('./pickPicture');

test('only uploads of this application cover it, and a picture counts until another one is chosen', async () => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  const image = { uri: 'file:///a.jpg', name: 'a.jpg', type: 'image/jpeg' };
  // An earlier application is still uploading its picture.
  store.dispatch(uploadUserDocument(image, 'pan'));
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = await renderHook(useApplication, { wrapper });
  expect(result.current.isUploading).toBe(false);

  const choose = (name: string, picture?: typeof image) => {
    jest.mocked(pickPicture).mockImplementationOnce(async (_purpose, onPicked) => {
      onPicked(name);
      return picture;
    });
    return act(() => result.current.choosePicture('pan'));
  };
  await choose('a.jpg', image);
  expect(result.current.isUploading).toBe(true);
  await act(async () => store.dispatch(userDocumentUploaded('pan', 'https://files.test/a')));
  expect(result.current.documentUrls.pan).toBe('https://files.test/a');
  // The browser can't read this file.
  await choose('b.heic');
  expect(result.current.documentUrls.pan).toBe('');
});
