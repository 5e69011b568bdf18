import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PickerList, type PickerListProps } from '@/ui/pickers/PickerList';
import type { PickerValue } from '@/ui/pickers/types';

/** The value picker, clear of what the phone draws at the bottom edge. */
export const PickerListWithHooks = <Value extends PickerValue>(props: Omit<PickerListProps<Value>, 'insets'>) => (
  <PickerList {...props} insets={useSafeAreaInsets()} />
);
