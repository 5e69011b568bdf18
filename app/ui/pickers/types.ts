import type { ReactNode } from 'react';

export type PickerValue = number | string;

/** One of the values that a picker offers. */
export type PickerChoice<Value extends PickerValue = PickerValue> = { value: Value; label: string };

/** What is counted. */
export type PickerUnit = { singular: string; plural: string };

/** What the forms of the value picker have in common. They read the current value when they open. */
export type PickerFormProps<Value extends PickerValue> = {
  /** What is picked, for who can't see what opened the picker. */
  name?: string;
  data: readonly PickerChoice<Value>[];
  /** The current value; `null` as long as nothing is chosen. */
  defaultValue: Value | null;
  onSave: (value: Value) => void;
  /** The user backed out. */
  onCancel: () => void;
  drawTrigger: (open: () => void) => ReactNode;
  /** Of the window's safe area. */
  insets: { bottom: number };
  /** Beside the wheel of iOS. */
  unit?: PickerUnit;
  /** Of the wheel's panel, in which a value is applied only when the user says so. */
  saveButtonText?: string;
  cancelButtonText?: string;
  /** How long the panel slides, in milliseconds. */
  durationIn?: number;
  durationOut?: number;
};
