import { createSheet } from '@/ui/sheets/createSheet';

export type PickerSheetData<Value = any> = {
  title: string;
  /** No two with the same label. */
  pickerData: readonly { label: string; value: Value }[];
  /** Only the very value is found among the data: a text never stands for a number. */
  initialValue?: Value;
  onSave: (value: Value) => void;
};

const [channel, open, close] = createSheet<PickerSheetData>();
export const pickerSheetChannel = channel;
/** Has one value picked out of a list. */
export const openPickerSheet: <Value>(data: PickerSheetData<Value>) => void = open;
export const closePickerSheet = close;
