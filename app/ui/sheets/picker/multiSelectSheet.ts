import { createSheet } from '@/ui/sheets/createSheet';

export type MultiSelectSheetData<Value = any> = {
  title: string;
  /** No two with the same label. What is disabled stays as it is. */
  data: readonly { label: string; value: Value; disabled?: boolean }[];
  selectedItems: readonly Value[];
  /** Is given the chosen values, in the order in which they were chosen. */
  onSave: (values: Value[]) => void;
};

const [channel, open, close] = createSheet<MultiSelectSheetData>();
export const multiSelectSheetChannel = channel;
/** Has any number of values ticked in a list. */
export const openMultiSelectSheet: <Value>(data: MultiSelectSheetData<Value>) => void = open;
export const closeMultiSelectSheet = close;
