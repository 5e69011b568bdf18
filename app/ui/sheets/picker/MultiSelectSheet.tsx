/*
 * Shows a sheet with checkbox rows for the request that arrives through `multiSelectSheetChannel`.
 * The outer component waits for a request and mounts the inner one only while there is data. The
 * inner one collects the choices in local state and passes them to `onSave` when the user applies
 * them, so "Cancel" closes the sheet without reporting anything.
 */
import { type Ref, useRef, useState } from 'react';
import { strings } from '@/core/strings/strings';
import { buttonIcons } from '@/ui/buttons/images';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import type { SheetHandle } from '@/ui/sheets/base/types';
import {
  closeMultiSelectSheet,
  type MultiSelectSheetData,
  multiSelectSheetChannel,
} from '@/ui/sheets/picker/multiSelectSheet';
import { SheetOption } from '@/ui/sheets/picker/SheetOption';
import { useSheetWithData } from '@/ui/sheets/useSheetWithData';

const { apply, cancel } = strings.dialogs;

type Props = { ref: Ref<SheetHandle>; data: MultiSelectSheetData; onClose: () => void };

const OpenMultiSelectSheet = ({ ref, data: { title, data, selectedItems, onSave }, onClose }: Props) => {
  // A copy, so the caller's array stays unchanged until `onSave`. It is read only when the
  // component mounts.
  const [selected, setSelected] = useState([...selectedItems]);
  // Keeps the order of selection, because a value that is selected again goes to the end. From [1,
  // 2], pressing 2 twice gives [1] and then [1, 2]; pressing 3 gives [1, 2, 3]. Values are
  // compared by identity, so objects in `selectedItems` must be the same ones as in `data`.
  const toggle = (value: unknown) =>
    setSelected((values) => (values.includes(value) ? values.filter((one) => one !== value) : [...values, value]));
  const save = () => {
    onSave(selected);
    closeMultiSelectSheet();
  };
  return (
    <SheetBase
      ref={ref}
      onClose={onClose}
      renderContent={() => (
        <SheetContent>
          {data.map(({ label, value, disabled }) => {
            const isSelected = selected.includes(value);
            return (
              <SheetOption
                key={label}
                accessibilityRole="checkbox"
                disabled={disabled}
                icon={isSelected ? buttonIcons.checkFilled : buttonIcons.checkCircleUnchecked}
                isSelected={isSelected}
                onPress={() => toggle(value)}
                testID={getTestID(TEST_ID.MULTI_SELECT_SHEET.ITEM, label)}
                text={label}
              />
            );
          })}
        </SheetContent>
      )}
      renderHeader={() => (
        <SheetHeader
          buttonPress={save}
          buttonText={apply}
          leftButtonPress={closeMultiSelectSheet}
          leftButtonText={cancel}
          title={title}
        />
      )}
    />
  );
};

/** The sheet that `openMultiSelectSheet` opens. Mount it once. */
export const MultiSelectSheet = () => {
  const sheet = useRef<SheetHandle>(null);
  // Without data nothing is mounted, so the next opening after a close starts from its own
  // `selectedItems`.
  const { data, clearData } = useSheetWithData(multiSelectSheetChannel, sheet);
  return data ? <OpenMultiSelectSheet ref={sheet} data={data} onClose={clearData} /> : null;
};
