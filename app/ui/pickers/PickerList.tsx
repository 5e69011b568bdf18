import { cloneElement, type ReactElement } from 'react';
import { Keyboard } from 'react-native';
import { system } from '@/platform/system/system';
import { Touchable } from '@/ui/buttons/Touchable';
import { MenuForm } from '@/ui/pickers/MenuForm';
import type { PickerFormProps, PickerValue } from '@/ui/pickers/types';
import { WheelForm } from '@/ui/pickers/WheelForm';

export type PickerListProps<Value extends PickerValue> = Partial<Omit<PickerFormProps<Value>, 'drawTrigger'>> & {
  /**
   * The component that opens the picker when it is pressed. If it has a `title`, this is also the picker's name for screen
   * readers.
   */
  children: ReactElement<{ onPress?: () => void; title?: string }>;
  /**
   * Wraps the child in a component that can be pressed. Without this, the child itself has to be pressable, and gets an
   * `onPress`.
   */
  touchable?: boolean;
  disabled?: boolean;
};

/** Selects a value from a short list, in the picker that is usual on the platform. */
export const PickerList = <Value extends PickerValue>({
  data = [],
  defaultValue = 0 as Value,
  onSave = () => {},
  onCancel = () => {},
  insets = { bottom: 0 },
  touchable = true,
  disabled = false,
  children,
  name = children.props.title,
  ...rest
}: PickerListProps<Value>) => {
  const Form = system.isAndroid ? MenuForm : WheelForm;
  const drawTrigger = (open: () => void) => {
    const onPress = () => {
      if (disabled) return;
      Keyboard.dismiss();
      open();
    };
    if (!touchable) return cloneElement(children, { onPress });
    return (
      <Touchable disabled={disabled} onPress={onPress}>
        {children}
      </Touchable>
    );
  };
  return <Form {...rest} {...{ name, data, defaultValue, onSave, onCancel, insets, drawTrigger }} />;
};
