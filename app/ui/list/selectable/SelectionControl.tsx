import type { ReactNode } from 'react';
import { type AccessibilityState, type StyleProp, View, type ViewStyle } from 'react-native';
import { ariaState } from '@/ui/buttons/ariaState';
import { Touchable } from '@/ui/buttons/Touchable';
// Imported from the table, because these controls need a test id in all builds. The usual `getTestID` returns ids only in some
// of them.
import { getTestID } from '@/ui/kit/testID/table';

export type SelectionControlProps = {
  selected?: boolean;
  /** Leave this out if the whole row is pressed. */
  onPress?: () => void;
  testID?: string;
  /** The name of the option, if there is no row with a title around the control. */
  accessibilityLabel?: string;
  accessibilityState?: AccessibilityState;
};

type Props = SelectionControlProps & { role: 'radio' | 'checkbox'; style: StyleProp<ViewStyle>; children: ReactNode };

export const SelectionControl = ({
  role,
  selected = false,
  accessibilityState = { checked: selected },
  onPress,
  testID,
  ...rest
}: Props) => {
  const control = { ...rest, testID: getTestID(testID) };
  if (!onPress) return <View {...control} accessibilityState={accessibilityState} />;
  return (
    <Touchable
      {...control}
      {...ariaState(accessibilityState)}
      accessibilityRole={role}
      accessibilityState={accessibilityState}
      onPress={onPress}
    />
  );
};
