import { createSheet } from '@/ui/sheets/createSheet';

export type PickerSheetData<Value = any> = {
  title: string;
  /** Each label must be unique. */
  pickerData: readonly { label: string; value: Value }[];
  /** Must be one of the values in `pickerData` and have the same type: "1" doesn't match 1. */
  initialValue?: Value;
  onSave: (value: Value) => void;
};

const [channel, open, close] = createSheet<PickerSheetData>();
export const pickerSheetChannel = channel;
/** Lets the user select one value from a list. */
export const openPickerSheet: <Value>(data: PickerSheetData<Value>) => void = open;
export const closePickerSheet = close;
