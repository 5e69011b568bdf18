import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PickerList, type PickerListProps } from '@/ui/pickers/PickerList';
import type { PickerValue } from '@/ui/pickers/types';

/** `PickerList` with room for the system's bar at the bottom edge. */
export const PickerListWithHooks = <Value extends PickerValue>(props: Omit<PickerListProps<Value>, 'insets'>) => (
  <PickerList {...props} insets={useSafeAreaInsets()} />
);
