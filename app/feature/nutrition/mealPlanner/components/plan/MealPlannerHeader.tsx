import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openGroceryListScreen } from '@/feature/nutrition/mealPlanner/actions/grocery';
import {
  deleteMealPlan,
  openCreateMealPlan,
  openMealPlanGoalChange,
} from '@/feature/nutrition/mealPlanner/actions/plan';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import {
  advancedNutritionCoachingEnabled,
  checkMealPlanData,
  getMealPlanType,
  isPlanListShown,
  mealPlannerAccetedTOS,
  mealPlannerEnabled,
} from '@/feature/nutrition/mealPlanner/selectors/plan';
import { MealPlanTypes } from '@/feature/nutrition/mealPlanner/types/plan';
import { openFileBrowser } from '@/feature/people/attachments/actions';
import { MEAL_PLAN_PDF } from '@/feature/people/attachments/types';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import {
  GUIDE_CLIENT_MEAL_PLAN_REGENERATE,
  GUIDE_GROCERY_LIST_BUTTON,
  GUIDE_TRAINER_MEAL_PLAN_REGENERATE,
} from '@/ui/guide/types/names';
import { useGuide } from '@/ui/guide/useGuide';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { groceryList, menu } = strings.mealPlannerStrings;

/** The header of the meal plan tab, with the actions for a plan. */
export const MealPlannerHeader = () => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const userID = useAppSelector(User.id);
  const isClient = useAppSelector(User.isClient);
  const type = useAppSelector(getMealPlanType(userID));
  const hasNoPlan = useAppSelector(checkMealPlanData);
  const canGenerate = useAppSelector((state) => mealPlannerEnabled(state) && advancedNutritionCoachingEnabled(state));
  /** Clients must accept the terms before they can see a generated plan. */
  const hasList = useAppSelector((state) => isPlanListShown(state) && (!isClient || mealPlannerAccetedTOS(state)));

  const list = useGuide(hasList ? GUIDE_GROCERY_LIST_BUTTON : undefined);
  const regenerateGuide = isClient ? GUIDE_CLIENT_MEAL_PLAN_REGENERATE : GUIDE_TRAINER_MEAL_PLAN_REGENERATE;
  const more = useGuide(canGenerate && hasList ? regenerateGuide : undefined);

  const options = [
    {
      option: hasNoPlan ? menu.create : menu.regenerate,
      action: () => dispatch(openCreateMealPlan()),
      hide: !canGenerate,
    },
    { option: menu.changeGoal, action: () => dispatch(openMealPlanGoalChange()), hide: !hasList },
    {
      option: type === MealPlanTypes.file ? menu.replacePDF : menu.uploadPDF,
      action: () => dispatch(openFileBrowser(userID, MEAL_PLAN_PDF)),
      hide: isClient,
    },
    {
      option: menu.delete,
      action: () => showDeleteAlert(() => dispatch(deleteMealPlan()), menu.deleteTitle, menu.deleteText),
      destructive: true,
      hide: isClient || !type,
    },
  ].filter(({ hide }) => !hide);
  return (
    <View style={styles.row}>
      {hasList && (
        <View collapsable={false} ref={list}>
          <NavbarItem
            accessibilityLabel={groceryList.header.title}
            icon={mealPlannerImages.groceryList}
            onPress={() => dispatch(openGroceryListScreen())}
            style={styles.icon}
          />
        </View>
      )}
      {options.length > 0 && (
        <View collapsable={false} ref={more}>
          <MoreButton
            accessibilityLabel={menu.label}
            onPress={buildActionSheet([...options, { option: strings.moreMenu.cancel }], showActionSheetWithOptions)}
          />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 24, height: 24 },
});
