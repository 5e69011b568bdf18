import { screen } from '@testing-library/react-native';
import { GroceryLine, GroceryRow } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryRow';
import { renderIn } from '@/ui/kit/testing/renderIn';

test('VoiceOver, which reads only the texts of a row, says which items are checked', () => {
  const drawRow = (name: string, isChecked: boolean) => (
    <GroceryRow isChecked={isChecked} onPress={() => undefined}>
      <GroceryLine isChecked={isChecked}>{name}</GroceryLine>
    </GroceryRow>
  );
  renderIn(
    <>
      {drawRow('Oats', true)}
      {drawRow('Milk', false)}
    </>,
  );
  const isSelected = (name: string) => screen.getByText(name).props.accessibilityState.selected;
  expect(['Oats', 'Milk'].map(isSelected)).toEqual([true, false]);
});
