import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getUiOptimisedFilters } from '@/common/nutrition/mealPlanOptionLists';
import type { SavedMealEntry, SelectedFood } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { forPressedForm } from '@/core/requests/pressedForm';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { setClientRecipeNameError, submitClientRecipe } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { setInitialSelectedFoods } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import {
  addMultipleMealTrackedFoods,
  removeMealTrackedFood,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { MealCameraModal } from '@/feature/nutrition/mealTracker/components/camera/MealCameraModal';
import { MealFoodPicker } from '@/feature/nutrition/mealTracker/components/food/MealFoodPicker';
import { MealPhotoPreview } from '@/feature/nutrition/mealTracker/components/photo/MealPhotoPreview';
import { AddFoodButton } from '@/feature/nutrition/mealTracker/screens/logMeal/components/AddFoodButton';
import { MealSelectedFood } from '@/feature/nutrition/mealTracker/screens/logMeal/components/MealSelectedFood';
import {
  RecipeDescriptionInput,
  toSteps,
} from '@/feature/nutrition/mealTracker/screens/recipes/components/RecipeDescriptionInput';
import { RecipeErrorLabel } from '@/feature/nutrition/mealTracker/screens/recipes/components/RecipeErrorLabel';
import { RecipeNameInput } from '@/feature/nutrition/mealTracker/screens/recipes/components/RecipeNameInput';
import {
  checkTagsBeforeSubmit,
  createTimeOptions,
  getSelectedIncludes,
  getTimeText,
  validateClientRecipeForm,
} from '@/feature/nutrition/mealTracker/screens/recipes/recipeForm';
import { useRecipeEditor } from '@/feature/nutrition/mealTracker/screens/recipes/useRecipeEditor';
import { getCustomRecipeNameError } from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import type { MealPhoto } from '@/feature/nutrition/mealTracker/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { unableToSaveAlert } from '@/ui/dialogs/alertDialogs';
import { GUIDE_RECIPE_INGREDIENT_DELETE } from '@/ui/guide/types/names';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { openMultiSelectSheet } from '@/ui/sheets/picker/multiSelectSheet';
import { openPickerSheet } from '@/ui/sheets/picker/pickerSheet';

const texts = strings.mealTrackerStrings.createCustomMeal;
const MAX_SERVINGS = 20;

/**
 * The options for the number of servings. They include the recipe's current number, which may be higher than the usual options.
 */
const listServings = (current: number) =>
  [...new Set([...Array.from({ length: MAX_SERVINGS }, (_, index) => index + 1), current])]
    .sort((one, other) => one - other)
    .map((value) => ({ value, label: String(value) }));

type Row = { title: string; value: string; onPress: () => void };
type Option<Value> = { value: Value; label: string };

const listLabels = <Value,>(options: readonly Option<Value>[], chosen: readonly Value[]) =>
  options
    .filter(({ value }) => chosen.includes(value))
    .map(({ label }) => label)
    .join(', ');

/** The form for a new or existing recipe. */
export const RecipeForm = ({ recipe }: { recipe?: SavedMealEntry }) => {
  const dispatch = useDispatch();
  const [isChecked, setChecked] = useState(false);
  const [isCameraOpen, setCameraOpen] = useState(false);
  const nameExists = useAppSelector(getCustomRecipeNameError);
  const editor = useRecipeEditor(recipe, (edit) => {
    setChecked(true);
    const { image, foods, ...rest } = edit.values;
    if (Object.keys(validateClientRecipeForm(edit.values, foods, nameExists, true)).length) return unableToSaveAlert();
    const data = {
      ...rest,
      mealName: rest.mealName.trim(),
      foods,
      mealTemplateId: recipe?.mealTemplateId,
      image: edit.changes.image,
      seen: edit.seen,
    };
    checkTagsBeforeSubmit(
      data,
      forPressedForm(() => dispatch(submitClientRecipe(data))),
    );
  });
  const { values, entries, change, toChange, save, leave, view, show, ids, isSaving } = editor;
  const { steps, isPickerOpen = false } = view;
  const options = getUiOptimisedFilters();
  const errors = validateClientRecipeForm(values, values.foods, nameExists, isChecked);

  const changeName = (mealName: string) => {
    // Clears the error, because it was about the old name.
    if (nameExists) dispatch(setClientRecipeNameError(false));
    change({ mealName });
  };
  const closeCamera = () => setCameraOpen(false);
  const closePicker = () => show({ isPickerOpen: false });
  const changeFoods = (chosen: Record<number, SelectedFood>, chosenIds: number[]) => {
    dispatch(addMultipleMealTrackedFoods(chosen, chosenIds));
    closePicker();
  };
  const openFoods = () => {
    dispatch(setInitialSelectedFoods(values.foods, entries));
    show({ isPickerOpen: true });
  };
  const takePhoto = ({ photo }: MealPhoto) => {
    change({ image: photo.uri });
    closeCamera();
  };

  const timeRow = (title: string, field: 'prepareTime' | 'cookTime'): Row => ({
    title,
    value: getTimeText(values[field]),
    onPress: () =>
      openPickerSheet({
        title,
        pickerData: createTimeOptions(values[field]),
        initialValue: values[field],
        onSave: (time) => change({ [field]: time }),
      }),
  });
  const listRow = <Value,>(
    title: string,
    data: readonly Option<Value>[],
    selectedItems: readonly Value[],
    onSave: (chosen: Value[]) => void,
  ): Row => ({
    title,
    value: listLabels(data, selectedItems),
    onPress: () => openMultiSelectSheet({ title, data, selectedItems, onSave }),
  });
  const rows: Row[] = [
    {
      title: texts.servings,
      value: String(values.recipeServingAmount),
      onPress: () =>
        openPickerSheet({
          title: texts.servings,
          pickerData: listServings(values.recipeServingAmount),
          initialValue: values.recipeServingAmount,
          onSave: (recipeServingAmount) => change({ recipeServingAmount }),
        }),
    },
    timeRow(texts.preparation, 'prepareTime'),
    timeRow(texts.cooking, 'cookTime'),
    listRow(texts.mealTypes, options.mealTypes, values.mealTypes, (mealTypes) => change({ mealTypes })),
    listRow(texts.tags, options.tags, values.tags, (tags) => change({ tags })),
    listRow(texts.contains, options.exclude, values.includes, (chosen) =>
      change({ includes: getSelectedIncludes(chosen) }),
    ),
    {
      title: texts.directions,
      value: values.cookInstruction.length ? texts.steps(values.cookInstruction.length) : '',
      onPress: () => show({ steps: toSteps(values.cookInstruction) }),
    },
  ];
  return (
    <View style={styles.screen}>
      <MealFoodPicker
        foods={values.foods}
        form={entries}
        onClose={closePicker}
        onSubmit={changeFoods}
        visible={isPickerOpen}
      >
        <Hideable isHidden={steps !== undefined || isCameraOpen} style={styles.screen}>
          <Header
            {...buildHeaderProps({
              disabled: isSaving,
              headerTitle: recipe ? texts.editTitle : texts.addTitle,
              headerLeft: <CloseButton onPress={leave} />,
              headerRight: <PrimaryText onPress={save} text={strings.navbar.save} />,
            })}
          />
          <KeyboardAvoidingContainer>
            <HideTalkingHead />
            <ScrollView contentContainerStyle={styles.content}>
              <MealPhotoPreview imageUri={values.image || undefined} onPress={() => setCameraOpen(true)} />
              <RecipeNameInput errorText={errors.mealNameError} onChangeText={changeName} value={values.mealName} />
              <ListDivider />
              {rows.map((row) => (
                <View key={row.title}>
                  <ListItemLink {...row} size={ListItem.Size.Settings} />
                  <ListDivider offset={16} />
                </View>
              ))}
              <RecipeErrorLabel text={errors.servingError} />
              <ListSectionTitle text={texts.ingredients} />
              <MealSelectedFood
                deleteFoodGuide={GUIDE_RECIPE_INGREDIENT_DELETE}
                foods={ids}
                onFoodDelete={(id) => dispatch(removeMealTrackedFood(id))}
              />
              <RecipeErrorLabel text={errors.foodsError} />
              <AddFoodButton isFirst={!ids.length} onPress={openFoods} />
            </ScrollView>
            <FullScreenLoader inProgress={isSaving} />
          </KeyboardAvoidingContainer>
        </Hideable>
      </MealFoodPicker>
      {steps && (
        <RecipeDescriptionInput
          directions={values.cookInstruction}
          onChange={(changed) => show({ steps: changed })}
          onClose={() => show({ steps: undefined })}
          onSave={(cookInstruction) => change({ cookInstruction })}
          steps={steps}
        />
      )}
      <MealCameraModal
        onClose={closeCamera}
        onGetPhoto={takePhoto}
        show={isCameraOpen}
        whenLost={({ photo }) => toChange({ image: photo.uri })}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { ...column, paddingBottom: 24 },
});
