import type { ReactNode } from 'react';

export type PickerValue = number | string;

/** An option in a picker. */
export type PickerChoice<Value extends PickerValue = PickerValue> = { value: Value; label: string };

/** The unit of the values, such as "meal" and "meals". */
export type PickerUnit = { singular: string; plural: string };

/** The props that the wheel and the menu of the value picker share. Both read the current value only when they open. */
export type PickerFormProps<Value extends PickerValue> = {
  /** What the user selects, for screen readers. */
  name?: string;
  data: readonly PickerChoice<Value>[];
  /** The current value, or `null` if nothing is selected. */
  defaultValue: Value | null;
  onSave: (value: Value) => void;
  /** Called when the user cancels. */
  onCancel: () => void;
  drawTrigger: (open: () => void) => ReactNode;
  /** The insets of the window's safe area. */
  insets: { bottom: number };
  /** Shown beside the wheel on iOS. */
  unit?: PickerUnit;
  /** The text of the save button on iOS, where a value is saved only after a press on this button. */
  saveButtonText?: string;
  /** The text of the cancel button on iOS. */
  cancelButtonText?: string;
  /** The duration of the panel's animations, in milliseconds. */
  durationIn?: number;
  durationOut?: number;
};
