import { act, fireEvent, screen } from '@testing-library/react-native';
import { strings } from '@/core/strings/strings';
import { openMealFullDetails } from '@/feature/nutrition/mealTracker/actions/meal';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { CameraTab } from '@/feature/nutrition/mealTracker/screens/addMeal/CameraTab';
import { launchImageLibrary } from '@/platform/photoLibrary/photoLibrary';
import { STATUS } from '@/platform/photoLibrary/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

jest.mock('@/platform/permissions/permissions', () => ({ permissions: {} }));
jest.mock('@/platform/photoLibrary/photoLibrary', () => ({ launchImageLibrary: jest.fn() }));

test('a photo that was selected while the system had killed the app still opens the form for a meal', async () => {
  jest.mocked(launchImageLibrary).mockResolvedValue({ status: STATUS.CANCELLED });
  renderIn(<CameraTab dates={[]} onClose={jest.fn()} onOpenCameraTab={jest.fn()} viewedDate="" />, {
    slices: { mealTracker: mealTrackerReducer(undefined, { type: '' }) },
  });
  await act(async () => fireEvent.press(screen.getByLabelText(strings.mealTrackerStrings.camera.openLibrary)));
  const [, next] = jest.mocked(launchImageLibrary).mock.lastCall ?? [];
  const [uri, size] = ['file:///soup.jpg', { width: 4, height: 3 }];
  expect(next?.({ uri, ...size, path: '/soup.jpg', size: 9 })).toMatchObject({
    type: openMealFullDetails.type,
    payload: { photo: { uri, size } },
  });
});
