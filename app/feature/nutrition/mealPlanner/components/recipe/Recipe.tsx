import { type ReactNode, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { type RecipeOrigin, RecipeOriginTypes, type SavedMealEntry } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchMealRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import { RecipeDirections } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeDirections';
import { RecipeFooter } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeFooter';
import { RecipeInfo } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeInfo';
import { RecipeIngredients } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeIngredients';
import { RecipeMedia } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeMedia';
import { RecipeName } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeName';
import { RecipePrepTime } from '@/feature/nutrition/mealPlanner/components/recipe/RecipePrepTime';
import { RecipeTags } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeTags';
import { RecipeDescription, RecipeText } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeText';
import { RecipeWarning } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeWarning';
import { useCalculateFoodPerServing } from '@/feature/nutrition/mealPlanner/components/recipe/useCalculateFoodPerServing';
import { formatMealServingLabel } from '@/feature/nutrition/mealPlanner/recipeTexts';
import { RecipeServingPicker } from '@/feature/nutrition/mealTracker/components/serving/RecipeServingPicker';
import { getTempImage } from '@/feature/nutrition/mealTracker/selectors/meals';
import { savedMeal, savedMealOutcome } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

type Props = {
  /** The id of the meal template. */
  id: number;
  /** The number of servings to show at first. By default as many as the recipe makes. */
  multiplier?: number;
  /** Whether the user can choose another number of servings. */
  changeServing?: boolean;
  /** How many servings the user logs, if the recipe can be logged. A user who cooks four servings may eat one. */
  eaten?: number;
  onEatenChange?: (servings: number) => void;
  /** Where the recipe was opened. Servings from a meal plan are shown as recommended. */
  origin?: RecipeOrigin;
  forcedBottomPadding?: boolean;
  /** Shown over the upper right corner, such as a button that marks the recipe. */
  children?: ReactNode;
};

const texts = strings.mealPlannerStrings.recipe;

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <View accessibilityRole="header" style={styles.sectionTitle}>
      <RecipeText title>{title}</RecipeText>
    </View>
    {children}
  </View>
);

const Content = ({ recipe, ...props }: Omit<Props, 'id'> & { recipe: SavedMealEntry }) => {
  const { multiplier, changeServing, eaten, onEatenChange, origin, forcedBottomPadding } = props;
  const { recipeServingAmount, includes = [], tags = [], cookInstruction = [], manualFoods } = recipe;
  /**
   * Whether the recipe makes only one serving. Then the number of servings to cook is also the number to eat, so the user
   * selects only one number.
   */
  const isForOne = eaten !== undefined && (recipeServingAmount || 1) === 1;
  const { serving, foods, macros, onServingChange } = useCalculateFoodPerServing(
    recipe.multiplier || recipeServingAmount || 1,
    recipe.foods,
    // Without a `multiplier`, starts with the number of servings that the recipe makes. Doesn't start with the number for which
    // the stored amounts were calculated, because another screen may have chosen it.
    isForOne ? eaten : multiplier || recipeServingAmount,
    recipe.caloriesSummary,
    recipe.proteinSummary,
    recipe.carbsSummary,
    recipe.fatSummary,
    isForOne ? undefined : eaten,
  );
  const change = (servings: number) => {
    onServingChange(servings);
    if (isForOne) onEatenChange?.(servings);
  };
  const newPhoto = useAppSelector((state) => getTempImage(state, recipe.mealTemplateId));
  const isPlanned = origin === RecipeOriginTypes.mealPlan || origin === RecipeOriginTypes.swapMeal;
  const recommended = isPlanned ? multiplier : undefined;
  const servingText = formatMealServingLabel(serving, undefined, undefined, recommended, recipeServingAmount);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <RecipeMedia media={recipe.media} tempImage={newPhoto} />
      <View style={styles.name}>
        <RecipeName>{recipe.mealName}</RecipeName>
      </View>
      {includes.length > 0 && (
        <View style={styles.warning}>
          <RecipeWarning includes={includes} />
        </View>
      )}
      <View style={styles.block}>
        {!!recipe.description && <RecipeDescription>{recipe.description}</RecipeDescription>}
        <RecipePrepTime cookingTime={recipe.cookTime} preparationTime={recipe.prepareTime} />
        <RecipeInfo {...macros} />
        {eaten !== undefined && onEatenChange && !isForOne && (
          <View style={styles.serving}>
            <RecipeServingPicker
              onServingChange={onEatenChange}
              selectedServing={eaten}
              text={texts.eaten(formatMealServingLabel(eaten))}
            />
          </View>
        )}
      </View>
      <Section title={texts.ingredients}>
        <View style={styles.serving}>
          {changeServing ? (
            <RecipeServingPicker
              onServingChange={change}
              originalServing={recipeServingAmount}
              recommendedServing={recommended}
              selectedServing={serving}
              text={servingText}
            />
          ) : (
            <RecipeDescription>{servingText}</RecipeDescription>
          )}
        </View>
        <RecipeIngredients ingredients={foods} manualFoods={manualFoods} />
      </Section>
      {cookInstruction.length > 0 && (
        <Section title={texts.directions}>
          <RecipeDirections cookInstructions={cookInstruction} />
        </Section>
      )}
      {tags.length > 0 && (
        <View style={styles.section}>
          <RecipeTags tags={tags} />
        </View>
      )}
      <RecipeFooter forcedPadding={forcedBottomPadding} />
    </ScrollView>
  );
};

/** A recipe, shown below the header of any screen. */
export const Recipe = ({ id, children, ...props }: Props) => {
  const { multiplier } = props;
  const dispatch = useDispatch();
  const recipe = useAppSelector((state) => savedMeal(state, id));
  const outcome = useAppSelector((state) => savedMealOutcome(state, id));
  // Starts the load before the first paint, so that the screen doesn't say for a moment that there is no recipe.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the app calculates other servings itself, so they need no load.
  useLayoutEffect(() => {
    dispatch(inPlace(fetchMealRecipe(id, multiplier)));
  }, [dispatch, id]);
  return (
    <View style={styles.screen}>
      <Loadable data={recipe} loader={null} onRetry={() => dispatch(fetchMealRecipe(id, multiplier))} status={outcome}>
        {(loaded) => <Content {...props} key={`${id} ${loaded.recipeServingAmount}`} recipe={loaded} />}
      </Loadable>
      {children && <View style={styles.corner}>{children}</View>}
      <FullScreenLoader inProgress={outcome === Status.Loading} />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: column,
  name: { paddingHorizontal: 16, paddingVertical: 20 },
  warning: { paddingHorizontal: 16, paddingBottom: 16 },
  block: { paddingHorizontal: 16 },
  section: { paddingHorizontal: 16, paddingTop: 8, paddingBottom: 16 },
  sectionTitle: { flexDirection: 'row', paddingBottom: 16 },
  serving: { alignItems: 'flex-start', paddingBottom: 16 },
  corner: { position: 'absolute', top: 16, right: 16 },
});
