import { strings } from '@/core/strings/strings';
import { CheckBox } from '@/ui/selectable/CheckBox';
import { getTestID, TEST_ID } from '@/ui/testID/testID';

type Props = { name: string; selected?: boolean; onPress: () => void };

export const RowCheckBox = ({ name, ...rest }: Props) => (
  <CheckBox
    {...rest}
    accessibilityLabel={strings.workoutBuilder.select(name)}
    testID={getTestID(TEST_ID.WORKOUT_BUILDER.CHECKBOX, name)}
  />
);
