/*
 * Gives a row's check box a spoken label and a test ID built from the row's name; selection and
 * presses pass through unchanged.
 */
import { strings } from '@/core/strings/strings';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { CheckBox } from '@/ui/list/selectable/CheckBox';

type Props = { name: string; selected?: boolean; onPress: () => void };

export const RowCheckBox = ({ name, ...rest }: Props) => (
  <CheckBox
    {...rest}
    accessibilityLabel={strings.workoutBuilder.select(name)}
    testID={getTestID(TEST_ID.WORKOUT_BUILDER.CHECKBOX, name)}
  />
);
