import { applyMiddleware, combineReducers, createStore } from 'redux';
import { NEVER } from 'rxjs';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import { retakePhoto } from '@/feature/nutrition/mealTracker/actions/meal';
import { deleteTempMealImages, uploadMealPhoto } from '@/feature/nutrition/mealTracker/actions/photos';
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

test('a retaken photo isn’t the meal’s first one, although the day was loaded before that one had arrived', () => {
  const day = { meals: [{ mealGuid: 'lunch', hasImage: false }] };
  const state = { dailyNutrition: { days: { day } }, uploader: { queue: [] } };
  const added: unknown[] = [];
  const reducer = (held: any = state, action: any) => {
    if (addFile.match(action)) added.push(action.payload.isFirst);
    return { ...held, mealTracker: mealTrackerReducer(held.mealTracker, action) };
  };
  const services = { dailyNutritionService: {}, fileService: {} };
  const middleware = createEpicMiddleware(servicesWith(services as any));
  const store = createStore(reducer, applyMiddleware(middleware));
  middleware.run(mealPhotoEpics);
  const take = () => store.dispatch(retakePhoto({ photo: '', editedMealData: { id: 5, mealGuid: 'lunch' } }));
  take();
  take();
  // The user doesn't want to try again after a failed upload.
  store.dispatch(deleteTempMealImages(['lunch']));
  take();
  expect(added).toEqual([true, false, false]);
});
