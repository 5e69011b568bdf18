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

/** `photoId` is that of the day's photos. A meal that was changed since may have another one. */
export const getMealUri = (photoId: number, mealGuid: string, size: Size, modifiedAt = '') =>
  buildUri(mealPicturePaths.meal, { id: photoId, mealGuid, size, modifiedAt });
/** The photo of a saved meal or a recipe. */
export const getSavedMealPhotoUri = (mediaId: number, modified = '', size: Size = 'thumbnail') =>
  buildUri(mealPicturePaths.template, { id: mediaId, modified, size });

/** Gives the picture of a meal. */
export const buildMealSource =
  ({ headers }: PhotoAccess) =>
  (photoID: number, mealGuid: string, size: Size, modifiedAt: string): CachedSource => ({
    uri: getMealUri(photoID, mealGuid, size, modifiedAt),
    headers,
  });

/** Sends the photo of a logged meal, its first one as a rule, and shows the phone's copy until it has arrived. */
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

/** A new meal, with its place once the server has taken it. */
export type AddedMeal = AddMealRequest & { id?: number; mealGuid?: string };
/** Sends the photo of a new meal to all days that have it. */
export const sendPhotoTo = (added: readonly AddedMeal[], photo?: string) =>
  added.flatMap(({ id, mealGuid }) => (photo && id && mealGuid ? setImageActions(id, mealGuid, photo) : []));

/** Gives up the photos of a logged meal that haven't arrived: there is a newer one, or the meal is gone. */
export const dropMealPhotos = (state: RootState, mealGuid: string): Action[] => [
  ...getMealUploads(state, mealGuid).map(({ id }) => cancelUpload({ id })),
  removeFailedMealImage(mealGuid),
];
/** The same for a saved meal or a recipe, whichever the type says. */
export const dropTemplatePhotos = ({ uploader }: RootState, type: string, mealTemplateId: number): Action[] =>
  getItemsByType(uploader, type)
    .filter(({ fileInfo }) => fileInfo.attachTo === mealTemplateId)
    .map(({ id }) => cancelUpload({ id }));

/**
 * Is the photo of a logged meal there? Where the meal had another one before, nobody can tell. One that has been deleted
 * meanwhile waits for no photo.
 */
export const findMealPhoto$ = ({ fileInfo: { attachTo, metaData }, isFirst }: UploadQueueItem, service: DayService) =>
  service.getById$(Number(attachTo)).pipe(
    take(1),
    map(({ nutrition: { meals = [] } }) => meals.find(({ mealGuid }) => mealGuid === metaData.details.mealGuid)),
    map((meal) => !meal || (isFirst && meal.hasImage)),
  );
/** The same of a saved meal or a recipe: `known` is when the one before it was changed. */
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
 * A photo can arrive without an answer, or although the app was killed. So it is looked for before anybody reads of it, and
 * before it is sent once more.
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
  // Whatever is sent once more has failed before.
  return hasFailed === undefined ? sent$ : look$(() => sent$);
};

/** How many photos stand beside each other. */
const PHOTOS_IN_A_ROW = 4;

/** Of a day's meals, the photos to show and how many more there are. */
export const prepareMealPhotosForRender = <Meal extends { hasImage: boolean }>(meals: readonly Meal[]) => {
  const photos = meals.filter(({ hasImage }) => hasImage);
  const photosToRender = photos.slice(0, PHOTOS_IN_A_ROW);
  const placeholderNumber = photos.length - photosToRender.length;
  return { photosToRender, placeholderNumber, doPhotosFit: placeholderNumber === 0 };
};
