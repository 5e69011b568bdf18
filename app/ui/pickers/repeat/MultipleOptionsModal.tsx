import { useRef } from 'react';
import type { RepeatOption } from '@/feature/schedule/calendar/types';
import type { RepeatChoice } from '@/ui/pickers/repeat/RepeatOptions';
import { SheetItem } from '@/ui/sheets/base/SheetItem';
import { SheetTitle } from '@/ui/sheets/base/SheetTitle';
import { MultiSelectActionSheet } from '@/ui/sheets/list/MultiSelectActionSheet';

type Props = {
  show: boolean;
  optionKey: RepeatOption;
  title: string;
  data: readonly RepeatChoice[];
  selectedData: readonly number[];
  onSave: (key: RepeatOption, value: number[]) => void;
  onCancel: () => void;
};

/** Lets the user select several values of an option. `onSave` or `onCancel` is called when the sheet has closed. */
export const MultipleOptionsModal = ({ show, optionKey, title, data, selectedData, onSave, onCancel }: Props) => {
  const applied = useRef<number[]>(undefined);
  // Remove the sheet when it is closed. Otherwise it would keep a selection that the user hasn't applied.
  if (!show) return null;
  const answer = () => {
    if (applied.current) onSave(optionKey, applied.current);
    else onCancel();
    applied.current = undefined;
  };
  return (
    <MultiSelectActionSheet
      data={data}
      headTitle={title}
      onApply={(ids) => {
        applied.current = ids;
      }}
      onCloseActionSheet={answer}
      renderRow={(choice) => (
        <SheetItem>
          <SheetTitle>{choice.title}</SheetTitle>
        </SheetItem>
      )}
      selectedItems={selectedData}
      visible
    />
  );
};
