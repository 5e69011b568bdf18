import { catchError, map, mergeMap, type Observable, type ObservableInput, of, take } from 'rxjs';
import type { AddMealRequest } from '@/common/nutrition/types';
import { cancelUpload } from '@/core/appEvents/actions';
import { traceFailure } from '@/core/requests/helpers';
import { urlScheme } from '@/core/server/endpoints';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import type { UploadQueueItem } from '@/core/uploads/types';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import { removeFailedMealImage, saveTempMealImage } from '@/feature/nutrition/mealTracker/actions/photos';
import { mealPicturePaths } from '@/feature/nutrition/mealTracker/paths';
import { getMealUploads } from '@/feature/nutrition/mealTracker/selectors/meals';
import { MealUploadType } from '@/feature/nutrition/mealTracker/types';
import type { PhotoAccess } from '@/feature/progress/photos/photoSource';
import type { CachedSource } from '@/ui/images/ImageCache';

type Size = 'thumbnail' | 'full';
type DayService = Services['dailyNutritionService'];

const buildUri = (path: string, query: Record<string, string | number>) =>
  `${urlScheme.host}/${path}?${Object.entries(query)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&')}`;

/**
 * `photoId` is the id of the day's photos. `modifiedAt` changes the address when the photo changes, so that the cache loads the
 * new one.
 */
export const getMealUri = (photoId: number, mealGuid: string, size: Size, modifiedAt = '') =>
  buildUri(mealPicturePaths.meal, { id: photoId, mealGuid, size, modifiedAt });
/** The address of the photo of a saved meal or a recipe. */
export const getSavedMealPhotoUri = (mediaId: number, modified = '', size: Size = 'thumbnail') =>
  buildUri(mealPicturePaths.template, { id: mediaId, modified, size });

/** Returns a function that builds the image source for a meal's photo. */
export const buildMealSource =
  ({ headers }: PhotoAccess) =>
  (photoID: number, mealGuid: string, size: Size, modifiedAt: string): CachedSource => ({
    uri: getMealUri(photoID, mealGuid, size, modifiedAt),
    headers,
  });

/**
 * Uploads the photo of a logged meal. Until the upload is done, the app shows the copy on the phone. `isFirst` is false if the
 * meal already had a photo.
 */
export const setImageActions = (dailyNutritionId: number, mealGuid: string, uri: string, isFirst = true): Action[] => [
  addFile({
    type: MealUploadType.meal,
    isFirst,
    fileInfo: {
      attachTo: dailyNutritionId,
      attachType: 'mealPhoto',
      filename: 'mealphoto',
      fileType: 'image/jpeg',
      metaData: { details: { mealGuid } },
      uri,
    },
  }),
  saveTempMealImage({ id: mealGuid, uri }),
];

/** A new meal. `id` and `mealGuid` are set after the server has added it. */
export type AddedMeal = AddMealRequest & { id?: number; mealGuid?: string };
/** Uploads the photo of a new meal for each day to which the meal was added. */
export const sendPhotoTo = (added: readonly AddedMeal[], photo?: string) =>
  added.flatMap(({ id, mealGuid }) => (photo && id && mealGuid ? setImageActions(id, mealGuid, photo) : []));

/** Cancels pending uploads for a logged meal, because there is a newer photo or the meal was deleted. */
export const dropMealPhotos = (state: RootState, mealGuid: string): Action[] => [
  ...getMealUploads(state, mealGuid).map(({ id }) => cancelUpload({ id })),
  removeFailedMealImage(mealGuid),
];
/** Cancels pending uploads for a saved meal or a recipe, depending on `type`. */
export const dropTemplatePhotos = ({ uploader }: RootState, type: string, mealTemplateId: number): Action[] =>
  getItemsByType(uploader, type)
    .filter(({ fileInfo }) => fileInfo.attachTo === mealTemplateId)
    .map(({ id }) => cancelUpload({ id }));

/**
 * Whether the server already has the new photo of a logged meal, so that it needn't be uploaded again. Always false if the meal
 * had a photo before, because the response doesn't say which photo it is. True if the meal was deleted, because it needs no
 * photo.
 */
export const findMealPhoto$ = ({ fileInfo: { attachTo, metaData }, isFirst }: UploadQueueItem, service: DayService) =>
  service.getById$(Number(attachTo)).pipe(
    take(1),
    map(({ nutrition: { meals = [] } }) => meals.find(({ mealGuid }) => mealGuid === metaData.details.mealGuid)),
    map((meal) => !meal || (isFirst && meal.hasImage)),
  );
/**
 * Returns the new photo of a saved meal or recipe if the server has it. `known` is the date of the previous photo, to tell the
 * two apart.
 */
export const findTemplatePhoto$ = ({ fileInfo, known }: UploadQueueItem, service: DayService) =>
  service
    .getSavedMeal$(Number(fileInfo.attachTo))
    .pipe(map(({ data: { media } }) => (media?.modified === known ? undefined : media)));

type Photo<Found> = {
  upload$: Observable<Action>;
  find$: Observable<Found | undefined>;
  arrived: (found: Found) => Action[];
  failed: (failure: unknown) => Action[];
};

/**
 * Uploads a photo. Before it shows a failure or tries again, checks whether the server already has the photo, because the
 * response may have been lost.
 */
export const sendPhoto$ = <Found>(
  { failed: hasFailed }: UploadQueueItem,
  { upload$, find$, arrived, failed }: Photo<Found>,
): Observable<Action> => {
  const look$ = (otherwise: () => ObservableInput<Action>) =>
    find$.pipe(
      catchError(() => of(undefined)),
      mergeMap((found) => (found ? arrived(found) : otherwise())),
    );
  const sent$ = upload$.pipe(
    catchError((failure) => {
      traceFailure(failure);
      return look$(() => failed(failure));
    }),
  );
  // Before a second attempt, checks whether the server already has the photo. `failed` is missing only at the first attempt.
  return hasFailed === undefined ? sent$ : look$(() => sent$);
};

/** The number of photos in a row. */
const PHOTOS_IN_A_ROW = 4;

/** Returns the photos that fit into a row, and how many more there are. */
export const prepareMealPhotosForRender = <Meal extends { hasImage: boolean }>(meals: readonly Meal[]) => {
  const photos = meals.filter(({ hasImage }) => hasImage);
  const photosToRender = photos.slice(0, PHOTOS_IN_A_ROW);
  const placeholderNumber = photos.length - photosToRender.length;
  return { photosToRender, placeholderNumber, doPhotosFit: placeholderNumber === 0 };
};
