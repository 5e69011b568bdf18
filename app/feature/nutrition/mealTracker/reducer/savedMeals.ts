/*
 * Manages the saved meals: the paged list, the templates opened with their foods, the selection
 * and failed photo uploads. A meal can be present twice, as a row in `byId` and as a full template
 * in `entries`, so edits that concern both must change both. `allIds` decides what the list shows,
 * while `byId` may also hold selected meals that a newer list no longer contains. Removing a meal
 * goes through `remove`, which clears it from all these places.
 */
import { Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { removeClientRecipe } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import * as actions from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { clearSavedMealsSearch, savedMealsSearch } from '@/feature/nutrition/mealTracker/actions/search';
import { changeMultiplier, keepSelected, toggleMeal } from '@/feature/nutrition/mealTracker/reducer/selectedMeals';
import { firstPage, nextPage } from '@/feature/nutrition/mealTracker/reducer/templateList';
import type { SavedMealsState } from '@/feature/nutrition/mealTracker/types';

const initialState: SavedMealsState = {
  allIds: [],
  byId: {},
  total: 0,
  progressStatus: Status.Success,
  searchTerm: '',
  dataExists: false,
  inProgress: false,
  selectedMeals: [],
  entries: {},
  entryInProgress: {},
  entryError: {},
  collapsers: {},
  failedSavedMealImages: {},
};

/** Changes fields of a meal, if the meal exists. */
const change = <Meal extends object>(meals: Record<number, Meal>, id: number, fields: Partial<Meal>) => {
  // An unknown id is skipped, because creating it here would leave a meal with only the changed
  // fields.
  if (meals[id]) Object.assign(meals[id], fields);
};

const remove = (state: SavedMealsState, id: number) => {
  // Has to run before the id is filtered out. A meal that is stored but not listed, such as a
  // selected one from an earlier search, doesn't count in `total`.
  if (state.allIds.includes(id)) state.total -= 1;
  state.allIds = state.allIds.filter((one) => one !== id);
  // A deleted meal must not stay selected, as it has no data left to log.
  state.selectedMeals = state.selectedMeals.filter((meal) => meal.id !== id);
  delete state.byId[id];
  delete state.entries[id];
  delete state.collapsers[id];
};

export const savedMealsReducer = createReducer(initialState, (on) => {
  // The list
  on.addCase(actions.savedMealsResetState, (state) => ({
    ...state,
    allIds: [],
    byId: keepSelected(state.byId, state.selectedMeals),
    total: 0,
    progressStatus: Status.Success,
    collapsers: {},
  }))
    .addCase(actions.savedMealsProgressStatus, (state, { payload }) => {
      state.progressStatus = payload;
    })
    .addCase(actions.setSavedMeals, (state, { payload }) => {
      // The helper receives the old rows and the selection, so that selected meals survive a new
      // list. It calls the map `meals`, which is `byId` in this state.
      const { meals, ...list } = firstPage(payload, state.byId, state.selectedMeals);
      return { ...state, ...list, byId: meals };
    })
    .addCase(actions.setSavedMealsMore, (state, { payload }) => {
      // Continues the current ids, so this must follow a first page of the same list.
      const { meals, ...list } = nextPage(payload, state.allIds, state.byId);
      return { ...state, ...list, byId: meals };
    })
    .addCase(actions.savedMealsDataExists, (state, { payload }) => {
      state.dataExists = payload;
    })
    .addCase(actions.setSavedMealsListItemData, ({ byId }, { payload: { id, data } }) => change(byId, id, data))
    .addCase(actions.setSavedMealsItemMediaData, ({ byId }, { payload: { id, media } }) => change(byId, id, { media }))
    .addCase(actions.deleteSavedMealEntry, (state, { payload }) => remove(state, payload))
    // Removes a deleted recipe from the favourites too.
    .addCase(removeClientRecipe, (state, { payload }) => remove(state, payload))
    .addCase(actions.changeSavedMealName, ({ byId, entries }, { payload: { id, mealName } }) => {
      // The name is shown in the list and in the opened meal. Either may be absent, and then only
      // the other changes.
      change(byId, id, { mealName });
      change(entries, id, { mealName });
    })
    .addCase(actions.savedMealCollapser, ({ collapsers }, { payload: { id, open } }) => {
      collapsers[id] = open;
    });

  // The next cases change `entries`: the meal templates that were loaded with their foods.
  on.addCase(actions.setSavedMealEntry, ({ entries, entryError }, { payload: { id, entry } }) => {
    entries[id] = entry;
    // A successful load clears the error of an earlier attempt.
    delete entryError[id];
  })
    .addCase(actions.savedMealEntryFailed, ({ entryError }, { payload: { id, error } }) => {
      // An entry that was loaded before stays available next to the error.
      entryError[id] = error;
    })
    .addCase(actions.setSavedMealEntryData, ({ entries }, { payload: { id, fields } }) => change(entries, id, fields))
    .addCase(actions.setSavedMealFoodAndSummary, ({ byId, entries }, { payload: { id, fields } }) => {
      // The rows of the list get the summary without the foods, which belong only to the opened
      // template.
      const { foods, ...summary } = fields;
      change(byId, id, summary);
      change(entries, id, { foods, ...summary });
    })
    .addCase(actions.setSavedMealEntryMediaData, ({ entries }, { payload: { id, media } }) =>
      change(entries, id, { media }),
    )
    .addCase(actions.changeSavedMealDescription, ({ entries }, { payload: { id, description } }) =>
      change(entries, id, { description }),
    )
    .addCase(actions.clearSavedMealEntries, (state) => {
      state.entries = {};
    })
    .addCase(actions.savedMealEntryProgress, ({ entryInProgress }, { payload: { id, inProgress } }) => {
      entryInProgress[id] = inProgress;
    });

  // Search and selection
  on.addCase(savedMealsSearch, (state, { payload }) => {
    // Stores only the term. The rows stay as they are until `setSavedMeals` or a reset replaces
    // them.
    state.searchTerm = payload.searchTerm;
  })
    .addCase(clearSavedMealsSearch, (state) => {
      state.searchTerm = '';
    })
    .addCase(actions.savedMealsProgress, (state, { payload }) => {
      // A flag of its own, independent of `progressStatus`.
      state.inProgress = payload;
    })
    .addCase(actions.setSavedSelectedMeals, (state, { payload }) => {
      // Selecting a selected meal removes it, as with past meals.
      state.selectedMeals = toggleMeal(state.selectedMeals, payload.id);
    })
    .addCase(actions.setSavedSelectedMealMultiplier, (state, { payload: { id, multiplier } }) => {
      state.selectedMeals = changeMultiplier(state.selectedMeals, id, multiplier);
    })
    .addCase(actions.clearSavedSelectedMeals, (state) => {
      state.selectedMeals = [];
    });

  // Failed photo uploads
  on.addCase(actions.addFailedSavedMealImage, (state, { payload: { mealTemplateId, imageId } }) => {
    // Keyed by the template, so a meal has at most one failed image, the latest.
    state.failedSavedMealImages[mealTemplateId] = { imageId };
  })
    .addCase(actions.removeFailedSavedMealImage, ({ failedSavedMealImages }, { payload: id }) => {
      // The payload is the id itself, not an object.
      delete failedSavedMealImages[id];
    })
    .addCase(actions.clearFailedSavedMealImages, (state) => {
      state.failedSavedMealImages = {};
    });
});
