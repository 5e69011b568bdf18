import type { ReactNode } from 'react';
import { type AccessibilityState, type StyleProp, View, type ViewStyle } from 'react-native';
import { ariaState } from '@/ui/buttons/ariaState';
import { Touchable } from '@/ui/buttons/Touchable';
// These ids stay in builds that carry no others.
import { getTestID } from '@/ui/kit/testID/table';

export type SelectionControlProps = {
  selected?: boolean;
  /** Left out where the whole row is pressed. */
  onPress?: () => void;
  testID?: string;
  /** Says what is chosen where no row around the control does. */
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
