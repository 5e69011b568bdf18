/*
 * Connects a link button with the shared serving sheet. It keeps no state: the parent owns the
 * number and the text, and must update both after a change.
 */
import {
  openServingFractionsPickerSheet,
  type ServingSheetData,
} from '@/feature/nutrition/mealTracker/components/serving/servingSheet';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';

type Props = Pick<ServingSheetData, 'recommendedServing' | 'originalServing'> & {
  text: string;
  /**
   * Without it, the sheet starts at zero.
   */
  selectedServing?: number;
  /**
   * Called only on "Save", and never with 0.
   */
  onServingChange: (servings: number) => void;
};

/** Shows the number of servings of a recipe. A press changes it. */
export const RecipeServingPicker = ({ text, selectedServing, onServingChange, ...hints }: Props) => (
  <LinkButton
    onPress={() =>
      openServingFractionsPickerSheet({ ...hints, selectedValue: selectedServing, onApply: onServingChange })
    }
    testID={TEST_ID.MEAL_RECIPE.CHANGE_SERVINGS}
    text={text}
    textStyle={{ fontSize: 17 }}
  />
);
