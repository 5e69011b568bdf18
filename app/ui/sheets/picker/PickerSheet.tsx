/*
 * Lets the user pick one value from the list that arrives through `pickerSheetChannel`. The inner
 * component exists only while there is data and keeps the current value in state. On iOS the wheel
 * changes this state and the header button saves it; elsewhere a pressed row goes directly to
 * `save`. Both ways end in `save`, which reports the value and closes the sheet.
 */
import { type Ref, useRef, useState } from 'react';
import { View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { system } from '@/platform/system/system';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { selectableItemImages } from '@/ui/list/images';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import type { SheetHandle } from '@/ui/sheets/base/types';
import { Wheel } from '@/ui/sheets/list/Wheel';
import { closePickerSheet, type PickerSheetData, pickerSheetChannel } from '@/ui/sheets/picker/pickerSheet';
import { SheetOption } from '@/ui/sheets/picker/SheetOption';
import { useSheetWithData } from '@/ui/sheets/useSheetWithData';

const { apply, cancel } = strings.dialogs;

type Props = { ref: Ref<SheetHandle>; data: PickerSheetData; onClose: () => void };

/** On iOS the user turns a wheel and then applies the value. On other platforms a press selects the value. */
const OpenPickerSheet = ({ ref, data: { title, pickerData, initialValue, onSave }, onClose }: Props) => {
  // The wheel shows its first row if nothing is selected yet. The state must match that row, or
  // "Apply" would do nothing until the user turns the wheel. An initial `null` is kept, because it
  // can be a real choice. An empty list leaves the value `undefined`.
  const [value, setValue] = useState(initialValue === undefined && system.isIOS ? pickerData[0]?.value : initialValue);
  // Only `undefined` means that there is nothing to save, for example with an empty list. The
  // sheet then stays open. Values such as `null`, 0 and "" are saved.
  const save = (chosen: unknown) => {
    if (chosen === undefined) return;
    onSave(chosen);
    closePickerSheet();
  };
  // `findIndex` returns -1 for a value that isn't in the list, and `Math.max` turns that into the
  // first row. Turning the wheel only updates the state, so "Cancel" drops the change.
  const drawWheel = () => (
    <View testID={getTestID(TEST_ID.PICKER_SHEET.IOS_PICKER_CONTAINER)}>
      <Wheel
        index={Math.max(
          pickerData.findIndex((choice) => choice.value === value),
          0,
        )}
        name={title}
        onChange={(index) => setValue(pickerData[index].value)}
        rows={pickerData}
      />
    </View>
  );
  // A press passes its value straight to `save` instead of waiting for a state update. No row is
  // checked while the value is `undefined`.
  const drawRows = () =>
    pickerData.map((choice) => (
      <SheetOption
        key={choice.label}
        accessibilityRole="radio"
        icon={choice.value === value ? selectableItemImages.checked : undefined}
        isSelected={choice.value === value}
        onPress={() => save(choice.value)}
        testID={getTestID(TEST_ID.PICKER_SHEET.SELECTABLE_ITEM, choice.label)}
        text={choice.label}
      />
    ));
  // Outside iOS the header gets no text for its save button, since the rows save by themselves.
  return (
    <SheetBase
      ref={ref}
      onClose={onClose}
      renderContent={() => <SheetContent>{system.isIOS ? drawWheel() : drawRows()}</SheetContent>}
      renderHeader={() => (
        <SheetHeader
          buttonPress={() => save(value)}
          buttonText={system.isIOS ? apply : undefined}
          leftButtonPress={closePickerSheet}
          leftButtonText={cancel}
          title={title}
        />
      )}
    />
  );
};

/** The sheet that `openPickerSheet` opens. Mount it once. */
export const PickerSheet = () => {
  const sheet = useRef<SheetHandle>(null);
  const { data, clearData } = useSheetWithData(pickerSheetChannel, sheet);
  return data ? <OpenPickerSheet ref={sheet} data={data} onClose={clearData} /> : null;
};
