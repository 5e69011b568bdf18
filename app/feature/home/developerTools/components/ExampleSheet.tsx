import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import { SheetTitle } from '@/ui/sheets/base/SheetTitle';
import type { SheetHandle } from '@/ui/sheets/base/types';
import { createSheet } from '@/ui/sheets/createSheet';
import { Wheel } from '@/ui/sheets/list/Wheel';
import { useSheetWithData } from '@/ui/sheets/useSheetWithData';

type ExampleSheetData = {
  title: string;
  label: string;
  pickerData: readonly { label: string; value: number }[];
  initialValue?: number;
  onSave: (value: number) => void;
  onClose?: () => void;
};

const [channel, openExampleSheet, closeExampleSheet] = createSheet<ExampleSheetData>();

export { closeExampleSheet, openExampleSheet };

/** An example of a sheet that any code can open. */
export const ExampleSheet = () => {
  const sheet = useRef<SheetHandle>(null);
  const { data, clearData } = useSheetWithData(channel, sheet);
  const [picked, setPicked] = useState<number>();
  useEffect(() => setPicked(data?.initialValue), [data]);
  if (!data) return null;

  const { title, label, pickerData, onSave, onClose } = data;
  const save = () => {
    if (picked !== undefined) onSave(picked);
    closeExampleSheet();
  };
  const close = () => {
    clearData();
    onClose?.();
  };
  const index = pickerData.findIndex(({ value }) => value === picked);
  return (
    <SheetBase
      ref={sheet}
      maxHeight={200}
      onClose={close}
      renderContent={() => (
        <SheetContent>
          <View style={styles.content}>
            <SheetTitle>Any content can be placed here</SheetTitle>
            <SheetTitle>{label}</SheetTitle>
            <PrimaryButton onPress={closeExampleSheet} text="Close this sheet" />
            <SheetTitle>Pick items:</SheetTitle>
            <Wheel
              index={Math.max(index, 0)}
              onChange={(next) => setPicked(pickerData[next].value)}
              rows={pickerData}
            />
          </View>
        </SheetContent>
      )}
      renderHeader={() => <SheetHeader buttonPress={save} buttonText="Save" title={title} />}
    />
  );
};

const styles = StyleSheet.create({ content: { gap: 12, padding: 16 } });
