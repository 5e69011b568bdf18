import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { navigationRef } from '@/common/navigation/navigationService';
import { stateOf } from '@/common/testing/people';
import { updateWorkflowState } from '@/common/workflow/actions';
import { workflowReducer } from '@/common/workflow/reducer';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import type { Action } from '@/core/store/action';
import { photoProgress, uploadPhoto } from '@/feature/progress/photos/actions';
import { photosReducer, photoUploadsReducer } from '@/feature/progress/photos/reducer';
import { TakePhoto } from '@/feature/progress/photos/screens/TakePhoto';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('@/platform/permissions/permissions', () => ({ permissions: {}, openSettings: jest.fn() }));
jest.mock('@/platform/keepAwake/keepAwake', () => ({ keepAwake: () => () => undefined }));

const upload = { userID: 11, date: '2024-03-05' };

test('after a kill of the app, the photos that have already arrived don’t count as older ones', async () => {
  const agreed: boolean[] = [];
  const log = (slice = null, action: Action) => {
    if (uploadPhoto.match(action)) agreed.push(action.payload.mayReplace);
    return slice;
  };
  const open = async (kept?: ReturnType<typeof workflowReducer>) => {
    const store = keepingStore(stateOf('fullClient'), {
      photos: photosReducer,
      photoUploads: photoUploadsReducer,
      workflowState: (state = kept, action) => workflowReducer(state, action),
      log,
    });
    if (!kept) {
      const photos = { front: { path: '/front.jpg', size: 5 }, side: { path: '/side.jpg', size: 5 } };
      store.dispatch(updateWorkflowState({ step: 'upload', photos }, 'takePhoto_11_2024-03-05'));
    }
    render(
      <Provider store={store}>
        <FeatureFlagProvider>
          <NavigationContainer ref={navigationRef}>
            <TakePhoto {...({ route: { key: 'TakePhoto', params: upload } } as any)} />
          </NavigationContainer>
        </FeatureFlagProvider>
      </Provider>,
    );
    await act(async () => undefined);
    return store;
  };

  const store = await open();
  await act(async () => store.dispatch(photoProgress({ ...upload, progress: 0 })));
  await act(async () => store.dispatch(photoProgress({ ...upload, progress: 100 })));
  const { workflowState } = store.getState();
  screen.unmount();
  await open(workflowState);
  expect(agreed).toEqual([false, true]);
});
