import { createSheet } from '@/ui/sheets/createSheet';

export type MultiSelectSheetData<Value = any> = {
  title: string;
  /** Each label must be unique. The user can't change whether a disabled value is selected. */
  data: readonly { label: string; value: Value; disabled?: boolean }[];
  selectedItems: readonly Value[];
  /** Called with the selected values, in the order of selection. */
  onSave: (values: Value[]) => void;
};

const [channel, open, close] = createSheet<MultiSelectSheetData>();
export const multiSelectSheetChannel = channel;
/** Lets the user select any number of values from a list. */
export const openMultiSelectSheet: <Value>(data: MultiSelectSheetData<Value>) => void = open;
export const closeMultiSelectSheet = close;
