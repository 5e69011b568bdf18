import type { ReactNode } from 'react';
import { type AccessibilityState, type StyleProp, View, type ViewStyle } from 'react-native';
import { ariaState } from '@/ui/buttons/ariaState';
import { Touchable } from '@/ui/buttons/Touchable';
// These ids stay in builds that carry no others.
import { getTestID } from '@/ui/testID/table';

export type SelectionControlProps = {
  selected?: boolean;
  /** Left out where the whole row is pressed. */
  onPress?: () => void;
  testID?: string;
  accessibilityState?: AccessibilityState;
};

type Props = Omit<SelectionControlProps, 'selected'> & { style: StyleProp<ViewStyle>; children: ReactNode };

export const SelectionControl = ({ onPress, testID, ...rest }: Props) => {
  const control = { ...rest, ...ariaState(rest.accessibilityState), testID: getTestID(testID) };
  return onPress ? <Touchable {...control} onPress={onPress} /> : <View {...control} />;
};
