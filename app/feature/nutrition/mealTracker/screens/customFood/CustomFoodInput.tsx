import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { RequiredTitle } from '@/feature/nutrition/mealTracker/screens/customFood/RequiredTitle';
import { system } from '@/platform/system/system';
import { FieldArea } from '@/ui/inputs/FieldArea';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';

type Props = TextInputProps & {
  title: string;
  value: string;
  required?: boolean;
  invalid?: boolean;
  wholeNumber?: boolean;
};

const { keyboardPlaceholder } = strings.mealTrackerStrings.customFood;
const { CUSTOM_FOOD_INPUT, CUSTOM_FOOD_INPUT_LABEL } = TEST_ID.MEAL_TRACKER;

/** A row with an input. A press anywhere on the row focuses the input. */
export const CustomFoodInput = ({ title, value, required = false, invalid = false, ...field }: Props) => {
  const input = useRef<TextInput>(null);
  // On iPhones the cursor is placed where the user presses. In a right-aligned number that is a random position, so moves the
  // cursor to the end.
  const [selection, setSelection] = useState<{ start: number; end: number }>();
  return (
    <FieldArea field={input}>
      <ListItem size={ListItem.Size.Dynamic}>
        <View style={styles.row}>
          <RequiredTitle
            invalid={invalid}
            required={required}
            testID={getTestID(CUSTOM_FOOD_INPUT_LABEL, title)}
            title={title}
          />
          <StyledTextInput
            accessibilityLabel={title}
            aria-invalid={invalid}
            aria-required={required}
            onFocus={() => system.isIOS && setSelection({ start: value.length, end: value.length })}
            onSelectionChange={() => setSelection(undefined)}
            placeholder={required ? keyboardPlaceholder.required : keyboardPlaceholder.optional}
            ref={input}
            selection={selection}
            selectTextOnFocus={system.isAndroid}
            style={styles.input}
            {...field}
            testID={getTestID(CUSTOM_FOOD_INPUT, title)}
            value={value}
          />
        </View>
      </ListItem>
    </FieldArea>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  input: {
    flex: 1,
    minWidth: 100,
    height: ListItem.Height.Dynamic,
    marginLeft: 12,
    padding: 0,
    fontSize: 17,
    textAlign: 'right',
    color: colorTable.colors.dark,
  },
});
