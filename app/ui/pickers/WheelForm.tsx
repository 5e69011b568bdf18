import { useRef, useState } from 'react';
import { IOSPicker } from '@/ui/pickers/IOSPicker';
import { PickerWrapper } from '@/ui/pickers/PickerWrapper';
import type { PickerFormProps, PickerValue } from '@/ui/pickers/types';

/** A panel with a wheel. `onSave` or `onCancel` is called when the panel has slid out. */
export const WheelForm = <Value extends PickerValue>({
  name,
  data,
  defaultValue,
  onSave,
  onCancel,
  drawTrigger,
  unit,
  ...panel
}: PickerFormProps<Value>) => {
  const [isOpen, setOpen] = useState(false);
  const selected = useRef<Value>(undefined);
  const answer = useRef(onCancel);

  const open = () => {
    selected.current = undefined;
    setOpen(true);
  };
  const close = (then: () => void) => {
    answer.current = then;
    setOpen(false);
  };
  const save = () => {
    const isValid = data.some(({ value }) => value === selected.current);
    // If the user hasn't turned the wheel, saves the initial value. Without an initial value, saves the first option.
    const value = isValid ? selected.current : (defaultValue ?? data[0]?.value);
    if (value === undefined) onCancel();
    else onSave(value);
  };

  return (
    <>
      {drawTrigger(open)}
      <PickerWrapper
        {...panel}
        onCancel={() => close(onCancel)}
        onClosed={() => answer.current()}
        onSave={() => close(save)}
        visible={isOpen}
      >
        <IOSPicker
          data={data}
          defaultValue={defaultValue}
          name={name}
          onChange={(value) => {
            selected.current = value;
          }}
          unit={unit}
        />
      </PickerWrapper>
    </>
  );
};
