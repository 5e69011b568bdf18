/*
 * Gives the catalogue two interactive demos of the list sheets. Each demo keeps its data in its
 * own React state: link buttons change it to open a sheet, and the sheets report back through
 * callbacks. In the first demo, one state value decides which of two sheets is visible. In the
 * second, the wheels write each change straight to the state, from which the button text and the
 * state of "Save" are derived.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetHeaderColumn } from '@/ui/sheets/base/SheetHeaderColumn';
import { SheetHeaderContainer } from '@/ui/sheets/base/SheetHeaderContainer';
import { SheetHeaderTitle } from '@/ui/sheets/base/SheetHeaderTitle';
import { SheetItem } from '@/ui/sheets/base/SheetItem';
import { SheetTitle } from '@/ui/sheets/base/SheetTitle';
import { GeneralActionSheet } from '@/ui/sheets/list/GeneralActionSheet';
import { ModalSheet } from '@/ui/sheets/list/ModalSheet';
import { MultiPickerIOS } from '@/ui/sheets/list/MultiPickerIOS';
import { MultiSelectActionSheet } from '@/ui/sheets/list/MultiSelectActionSheet';
import { SheetHeaderButton } from '@/ui/sheets/list/SheetHeaderButton';
import { P } from '@/ui/text/Typography';

const equipment = [
  { id: 'dumbbells', name: 'Dumbbells' },
  { id: 'kettlebell', name: 'Kettlebell' },
  { id: 'mat', name: 'Mat', disable: true },
  { id: 'bench', name: 'Bench' },
  { id: 'band', name: 'Resistance band' },
];

/**
 * Shared by both sheets of `ListSheets`, so they differ only in how they handle selection.
 */
const drawRow = ({ name, disable }: (typeof equipment)[number]) => (
  <SheetItem>
    <SheetTitle disable={disable}>{name}</SheetTitle>
  </SheetItem>
);

const ListSheets = () => {
  // One value for both sheets, so at most one of them is visible. `undefined` means that both are
  // closed.
  const [shown, setShown] = useState<'multi' | 'general'>();
  // Holds ids, not names. "mat" starts as applied although its row is disabled, which shows a
  // selected row that a press can't change.
  const [applied, setApplied] = useState(['mat']);
  const close = () => setShown(undefined);
  return (
    <View style={styles.column}>
      <LinkButton onPress={() => setShown('multi')} text="Rows to tick" />
      <P>{`Applied: ${applied.join(', ')}`}</P>
      <LinkButton onPress={() => setShown('general')} text="Rows of one's own" />
      <MultiSelectActionSheet
        data={equipment}
        headTitle="Equipment"
        onApply={setApplied}
        onCloseActionSheet={close}
        renderRow={drawRow}
        selectedItems={applied}
        visible={shown === 'multi'}
      />
      <GeneralActionSheet
        data={equipment}
        headTitle="Equipment"
        keyExtractor={({ id }) => id}
        onCloseActionSheet={close}
        renderRow={drawRow}
        visible={shown === 'general'}
      />
    </View>
  );
};

/**
 * One entry per wheel. The labels and values of the fractions are paired by position, so both
 * arrays must keep the same order and length: "⅔" is at index 4 and gives 0.67. The last wheel has
 * a single row and only shows the unit.
 */
const servings = [
  { field: 'integer', data: Array.from({ length: 21 }, (_, value) => ({ label: `${value}`, value })) },
  {
    field: 'decimal',
    data: ['–', '¼', '⅓', '½', '⅔', '¾'].map((label, index) => ({
      label,
      value: [0, 0.25, 0.33, 0.5, 0.67, 0.75][index],
    })),
  },
  { field: 'title', data: [{ label: 'servings', value: 0 }] },
];

const Wheels = () => {
  // The keys are the `field` names in `servings`.
  const [selection, setSelection] = useState<Record<string, number | null | undefined>>({ integer: 2, decimal: 0.5 });
  const [isShown, setShown] = useState(false);
  // A missing or null part counts as 0. At the start 2 + 0.5 gives "2.5 servings". The value of
  // the `title` wheel is left out, as it is not an amount. A sum of 0 disables "Save".
  const sum = (selection.integer ?? 0) + (selection.decimal ?? 0);
  return (
    <View style={styles.column}>
      <LinkButton onPress={() => setShown(true)} text={`${sum} servings`} />
      <ModalSheet
        onClose={() => setShown(false)}
        renderContent={() => (
          <SheetContent>
            <MultiPickerIOS data={servings} onChange={setSelection} selectedData={selection} />
          </SheetContent>
        )}
        renderHeader={(close) => (
          <SheetHeaderContainer>
            <SheetHeaderColumn>
              <SheetHeaderButton onPress={close} text="Cancel" />
            </SheetHeaderColumn>
            <SheetHeaderTitle>Servings</SheetHeaderTitle>
            <SheetHeaderColumn right>
              <SheetHeaderButton bold disabled={!sum} onPress={close} text="Save" />
            </SheetHeaderColumn>
          </SheetHeaderContainer>
        )}
        visible={isShown}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'flex-start', gap: 16, paddingHorizontal: 16 },
});

export const entries: CatalogueEntry[] = [
  { title: 'List sheets', Component: ListSheets },
  { title: 'Wheels', Component: Wheels },
];
