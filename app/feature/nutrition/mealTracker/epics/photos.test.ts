import { applyMiddleware, combineReducers, createStore } from 'redux';
import { NEVER } from 'rxjs';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { uploadMealPhoto } from '@/feature/nutrition/mealTracker/actions/photos';
import { mealPhotoEpics } from '@/feature/nutrition/mealTracker/epics/photos';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { getTempImage } from '@/feature/nutrition/mealTracker/selectors/meals';
import { MealUploadType } from '@/feature/nutrition/mealTracker/types';

test('shows a photo at its meal when the upload continues after a restart', () => {
  const services = { dailyNutritionService: { getById$: () => NEVER }, fileService: { uploadFile$: () => NEVER } };
  const middleware = createEpicMiddleware(servicesWith(services as any));
  const store = createStore(combineReducers({ mealTracker: mealTrackerReducer }), applyMiddleware(middleware));
  middleware.run(mealPhotoEpics);
  const fileInfo = { uri: 'file:///lunch.jpg', attachTo: 5, metaData: { details: { mealGuid: 'lunch' } } };
  store.dispatch(uploadMealPhoto({ id: 1, type: MealUploadType.meal, failed: false, fileInfo }));
  expect(getTempImage(store.getState() as unknown as RootState, 'lunch')?.uri).toBe(fileInfo.uri);
});
