import { catchError, concat, map, mergeMap, of } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { calculateMealMacrosPerServing } from '@/common/nutrition/foods';
import { endForm } from '@/common/workflow/endForm';
import type { FileDescription } from '@/core/files/fileService';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { getErrorResponseData, handleServerError, ifConnected } from '@/core/requests/helpers';
import { leftFormOf } from '@/core/server/failures';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { addFile, nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import type { Recipe } from '@/feature/nutrition/dailyNutrition/edits';
import { fetchMealRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import {
  clientRecipeAdded,
  deleteClientRecipe,
  editClientRecipe,
  fetchClientRecipesList,
  fetchClientRecipesListMore,
  openClientRecipeForm,
  openClientRecipes,
  removeClientRecipe,
  setClientRecipeNameError,
  setClientRecipes,
  setClientRecipesFetchStatus,
  setClientRecipesFilters,
  setClientRecipesMore,
  submitClientRecipe,
  uploadClientRecipePhoto,
} from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { clearMealFoodTrackedState } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { deleteTempMealImage, saveTempMealImage } from '@/feature/nutrition/mealTracker/actions/photos';
import { setSavedMealEntryData } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { clearSearchClientRecipes, searchClientRecipes } from '@/feature/nutrition/mealTracker/actions/search';
import { createTemplateListEpic } from '@/feature/nutrition/mealTracker/epics/templateListEpics';
import { getFetchClientRecipesListRequestData } from '@/feature/nutrition/mealTracker/libraryRequests';
import { dropTemplatePhotos, findTemplatePhoto$, sendPhoto$ } from '@/feature/nutrition/mealTracker/mealPhotos';
import {
  getClientRecipesAllIds,
  getClientRecipesMeal,
  getClientRecipesMealsTotal,
  getClientRecipesSearchTerm,
} from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import { savedMeal } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { MealUploadType } from '@/feature/nutrition/mealTracker/types';

const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };

const listEpic = createTemplateListEpic({
  fetch: fetchClientRecipesList,
  fetchMore: fetchClientRecipesListMore,
  search: searchClientRecipes,
  clearSearch: clearSearchClientRecipes,
  added: clientRecipeAdded,
  title: strings.mealTrackerStrings.mealTabs.recipesHeaderTitle,
  filter: setClientRecipesFilters,
  ask$: (state, { dailyNutritionService }, start, count) =>
    dailyNutritionService.getTabMealsLibrary$(getFetchClientRecipesListRequestData(state, start, count)),
  getKey: (state) => JSON.stringify(getFetchClientRecipesListRequestData(state, 0, 0)),
  getTerm: getClientRecipesSearchTerm,
  getIds: getClientRecipesAllIds,
  getTotal: getClientRecipesMealsTotal,
  setPage: setClientRecipes,
  addPage: setClientRecipesMore,
  setStatus: setClientRecipesFetchStatus,
});

/**
 * Adds the recipe's new photo to the upload queue. Cancels pending uploads of older photos, which could otherwise replace it.
 */
const sendPhoto = (state: RootState, mealTemplateId: number, uri?: string): Action[] =>
  uri
    ? [
        ...dropTemplatePhotos(state, MealUploadType.recipe, mealTemplateId),
        addFile({
          type: MealUploadType.recipe,
          known: savedMeal(state, mealTemplateId)?.media?.modified,
          fileInfo: {
            attachTo: mealTemplateId,
            attachType: 'mealTemplateMedia',
            fileType: 'image/jpeg',
            filename: MealUploadType.recipe,
            uri,
          },
        }),
      ]
    : [];

/** Converts the edited recipe for the store, until it is loaded again. */
const toRecord = ({ prepareTime, cookTime, ...recipe }: Recipe, mealTemplateId: number) => ({
  ...calculateMealMacrosPerServing(recipe.foods, recipe.recipeServingAmount ?? 1),
  ...recipe,
  templateType: 'client' as const,
  mealTemplateId,
  prepareTime: prepareTime ?? undefined,
  cookTime: cookTime ?? undefined,
});

const submitEpic: Epic = (actions, { getState }, services) => {
  const { dailyNutritionService, User } = services;
  return actions.pipe(
    ofType(submitClientRecipe),
    exhaustRepeats(({ payload }) => {
      const { image, mealTemplateId, seen, ...edited } = payload;
      const userId = User.id(getState());
      const saved$ = mealTemplateId
        ? dailyNutritionService.setMealTemplate$(userId, mealTemplateId, { seen, edited }).pipe(
            map((recipe) => toRecord(recipe, mealTemplateId)),
            endForm(services, (record) => [
              ...sendPhoto(getState(), mealTemplateId, image),
              editClientRecipe(record),
              setSavedMealEntryData(mealTemplateId, record),
            ]),
          )
        : dailyNutritionService
            .addMealTemplate$(userId, edited)
            .pipe(endForm(services, (id) => [...sendPhoto(getState(), id, image), clientRecipeAdded()]));
      return saved$.pipe(
        catchError((failure) => {
          const isNameTaken = getErrorResponseData(failure)?.code === RefusalCode.mealNameTaken;
          // If the name is taken, the form shows that beside the name. If the user has left the form, shows a message instead.
          if (isNameTaken && !leftFormOf(failure)) return of(setClientRecipeNameError(true));
          return handleServerError(
            strings.dialogs.errorSave,
            isNameTaken ? [setClientRecipeNameError(true)] : [],
          )(failure);
        }),
        ifConnected,
      );
    }),
  );
};

const uploadPhotoEpic: Epic = (actions, _store, { dailyNutritionService, fileService }) =>
  actions.pipe(
    ofType(uploadClientRecipePhoto),
    mergeMap(({ payload }) => {
      const { id } = payload;
      const fileInfo = payload.fileInfo as FileDescription;
      const mealTemplateId = Number(fileInfo.attachTo);
      const { title, subtitle } = strings.mealTrackerStrings.createCustomMeal.imageUploadFailed;
      const sent = sendPhoto$(payload, {
        upload$: fileService
          .uploadFile$(fileInfo, uploadProgress)
          .pipe(map((answer): Action => (fileService.isUploadProgressAction(answer) ? answer : nextFile({ id })))),
        find$: findTemplatePhoto$(payload, dailyNutritionService),
        arrived: () => [nextFile({ id })],
        failed: () => [
          uploadFailed({ id }),
          deleteTempMealImage(mealTemplateId),
          qlUsageThrowEvent(EVENT_ACTION.CLIENT_RECIPE_PHOTO_UPLOAD_FAILED, { mealTemplateId }),
          showInfo(title, subtitle),
        ],
      });
      return concat(
        of(uploadProgress(0), saveTempMealImage({ id: mealTemplateId, uri: String(fileInfo.uri) })),
        sent,
        of(uploadProgress(100)),
      ).pipe(untilCancelled(actions, payload));
    }),
  );

const openRecipesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openClientRecipes),
    mergeMap(({ payload: { openedFromRecipeTab } }): Action[] => [
      clearSearchClientRecipes(),
      navigateTo(RouteNames.ClientRecipes, { openedFromRecipeTab, transition }),
      qlUsageThrowEvent(EVENT_ACTION.CLIENT_RECIPES_OPEN, {
        from: openedFromRecipeTab ? 'myRecipesTab' : 'settingsMenu',
      }),
    ]),
  );

const deleteEpic: Epic = (actions, { getState }, { dailyNutritionService, InfoBlock }) =>
  actions.pipe(
    ofType(deleteClientRecipe),
    mergeMap(({ payload: { mealTemplateId } }) =>
      dailyNutritionService.deleteMealTemplate$(mealTemplateId, getClientRecipesMeal(getState(), mealTemplateId)).pipe(
        mergeMap((): Action[] => {
          InfoBlock.showDeletedBlock();
          return [
            ...dropTemplatePhotos(getState(), MealUploadType.recipe, mealTemplateId),
            removeClientRecipe(mealTemplateId),
          ];
        }),
        catchError(handleServerError(strings.dialogs.errorDelete)),
        ifConnected,
      ),
    ),
  );

const openFormEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openClientRecipeForm),
    mergeMap(({ payload: { mealIdForEdit } }): Action[] => [
      ...(mealIdForEdit ? [fetchMealRecipe(mealIdForEdit)] : []),
      setClientRecipeNameError(false),
      clearMealFoodTrackedState(),
      navigateTo(RouteNames.ClientRecipeForm, { recipeID: mealIdForEdit, transition }),
    ]),
  );

/** Epics for the client's own recipes. */
export const clientRecipesEpic = combineEpics(
  listEpic,
  submitEpic,
  uploadPhotoEpic,
  openRecipesEpic,
  deleteEpic,
  openFormEpic,
  reloadEpic([RouteNames.ClientRecipes, RouteNames.MealTabs], () => fetchClientRecipesList()),
);
