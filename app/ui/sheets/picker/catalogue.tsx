/*
 * Demonstrates both picker sheets. The buttons open them through functions, not through props, so
 * the sheets must be mounted here to receive the requests. The saved values go into the state,
 * which labels the buttons and is the initial selection next time.
 */
import { Portal } from '@gorhom/portal';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { MultiSelectSheet } from '@/ui/sheets/picker/MultiSelectSheet';
import { openMultiSelectSheet } from '@/ui/sheets/picker/multiSelectSheet';
import { PickerSheet } from '@/ui/sheets/picker/PickerSheet';
import { openPickerSheet } from '@/ui/sheets/picker/pickerSheet';

/**
 * From 50 ml to 2000 ml in steps of 50. The initial 250 is the row at index 4.
 */
const amounts = Array.from({ length: 40 }, (_, index) => ({
  label: `${(index + 1) * 50} ml`,
  value: (index + 1) * 50,
}));
/**
 * Fish is disabled and also excluded at the start, so the user can't remove it.
 */
const foods = ['Meat', 'Fish', 'Dairy', 'Eggs', 'Soy'].map((label) => ({
  label,
  value: label,
  disabled: label === 'Fish',
}));

const Sheets = () => {
  const [amount, setAmount] = useState(250);
  const [excluded, setExcluded] = useState(['Fish']);
  return (
    <View style={styles.column}>
      <LinkButton
        onPress={() =>
          openPickerSheet({ title: 'Water', pickerData: amounts, initialValue: amount, onSave: setAmount })
        }
        text={`${amount} ml`}
      />
      <LinkButton
        onPress={() =>
          openMultiSelectSheet({ title: 'Exclude', data: foods, selectedItems: excluded, onSave: setExcluded })
        }
        text={`Without: ${excluded.join(', ')}`}
      />
      <Portal>
        <PickerSheet />
        <MultiSelectSheet />
      </Portal>
    </View>
  );
};

const styles = StyleSheet.create({ column: { alignItems: 'flex-start', gap: 16, paddingHorizontal: 16 } });

export const entries: CatalogueEntry[] = [{ title: 'Picking one or several', Component: Sheets }];
