import type { ReactNode, RefObject } from 'react';
import { Pressable, type StyleProp, type TextInput, type ViewStyle } from 'react-native';
import { writeIn } from '@/ui/inputs/keyboard/writeIn';

export type FieldAreaProps = {
  field: RefObject<TextInput | null>;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** An area that gives its field the focus when it is touched. Screen readers see only the field. */
export const FieldArea = ({ field, ...rest }: FieldAreaProps) => (
  <Pressable accessible={false} tabIndex={-1} onPress={() => writeIn(field.current)} {...rest} />
);
