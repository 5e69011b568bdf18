/*
 * Lets the user choose servings as a whole number and a fraction. The opening data arrive through
 * `servingSheetChannel`, and the sheet is rendered only while there are data. It splits the
 * initial number into a `selection` and gives this to one of two pickers: wheels on iOS, buttons
 * with lists elsewhere. Changes stay in the sheet until "Save" joins both parts and passes the
 * number to `onApply`.
 */
import { type Ref, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { numberToFraction } from '@/common/nutrition/fractions';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ServingFractionsSelectModal } from '@/feature/nutrition/mealTracker/components/serving/ServingFractionsSelectModal';
import { ServingFractionsSelectPicker } from '@/feature/nutrition/mealTracker/components/serving/ServingFractionsSelectPicker';
import {
  buildDecimalData,
  buildIntegerData,
  joinServing,
  type ServingSelection,
  splitServing,
} from '@/feature/nutrition/mealTracker/components/serving/servingSelection';
import {
  closeServingFractionsPickerSheet,
  type ServingSheetData,
  servingSheetChannel,
} from '@/feature/nutrition/mealTracker/components/serving/servingSheet';
import { system } from '@/platform/system/system';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetHeaderColumn } from '@/ui/sheets/base/SheetHeaderColumn';
import { SheetHeaderContainer } from '@/ui/sheets/base/SheetHeaderContainer';
import { SheetHeaderTitle } from '@/ui/sheets/base/SheetHeaderTitle';
import type { SheetHandle } from '@/ui/sheets/base/types';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import { MultiPickerIOS } from '@/ui/sheets/list/MultiPickerIOS';
import { SheetHeaderButton } from '@/ui/sheets/list/SheetHeaderButton';
import { useSheetWithData } from '@/ui/sheets/useSheetWithData';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * Both pickers have these props. They show the given selection and report a complete new one, so
 * the sheet can use either.
 */
type PartProps = { selection: ServingSelection; onChange: (selection: ServingSelection) => void };

/** Selects the number with wheels, as usual on iPhones. */
const ServingWheels = ({ selection, onChange }: PartProps) => {
  const { lastColumnTitle, modalSelectTitle } = strings.mealTrackerStrings.servingPicker;
  // The initializer runs once per mount, so the wheels get the same rows on each render. The last
  // column has a single row and works as a fixed caption beside the numbers. `onChange` below
  // ignores its value.
  const [columns] = useState(() => [
    { field: 'integer', name: modalSelectTitle.integer, data: buildIntegerData() },
    { field: 'decimal', name: modalSelectTitle.decimal, data: buildDecimalData() },
    { field: 'title', data: [{ label: lastColumnTitle, value: 0 }] },
  ]);
  // A typed amount may lie between two fractions. The wheel shows the closer one.
  const { label } = numberToFraction(selection.decimal);
  // For 1.2 servings, `selection.decimal` is 0.2 and the closest label is "¼", so the wheel gets
  // the value of that row. The exact 0.2 stays in `selection` until `onChange` replaces it.
  const decimal = columns[1].data.find((row) => row.label === label)?.value;
  return (
    <MultiPickerIOS
      data={columns}
      onChange={({ integer, decimal }) => onChange({ integer: integer ?? 0, decimal: decimal ?? 0 })}
      selectedData={{ ...selection, decimal }}
    />
  );
};

/** Selects the number with two buttons. Each opens a list. */
const ServingBubbles = ({ selection, onChange }: PartProps) => {
  // Names the part whose list is open, or `undefined` for none. With one value instead of two
  // flags, both lists can't be open at once.
  const [opened, setOpened] = useState<keyof ServingSelection>();
  // Built once per mount, since the rows don't depend on the selection.
  const [lists] = useState(() => ({ integer: buildIntegerData(), decimal: buildDecimalData() }));
  const { modalSelectTitle } = strings.mealTrackerStrings.servingPicker;
  const close = () => setOpened(undefined);
  const drawList = (part: keyof ServingSelection) => (
    <ServingFractionsSelectModal
      data={lists[part]}
      fraction={part === 'decimal'}
      onCancel={close}
      onChange={(value) => {
        // Replaces one part and keeps the other: 5 chosen as whole number turns 2 and 0.5 into 5
        // and 0.5.
        onChange({ ...selection, [part]: value });
        close();
      }}
      title={modalSelectTitle[part]}
      visible={opened === part}
    />
  );
  // Both lists stay in the tree, and `visible` decides which one is shown.
  return (
    <>
      <ServingFractionsSelectPicker
        onDecimalPress={() => setOpened('decimal')}
        onIntegerPress={() => setOpened('integer')}
        selectedData={selection}
      />
      {drawList('integer')}
      {drawList('decimal')}
    </>
  );
};

/**
 * Shows the recommended and the original number of servings below the picker, one line for each
 * that is given. A missing number or 0 yields no line.
 */
const Hints = ({ recommendedServing, originalServing }: Partial<ServingSheetData>) => {
  const color = useIsDark() ? gray7 : gray3;
  const { recommended, originalRecipe, servingUnit } = strings.mealPlannerStrings.recipe;
  const lines = [
    recommendedServing && `${recommended} - ${servingUnit(recommendedServing)}`,
    originalServing && `${originalRecipe} - ${servingUnit(originalServing)}`,
  ].filter(Boolean);
  // Without lines, the container is left out too, so its padding takes no space.
  if (!lines.length) return null;
  return (
    <View style={styles.hints}>
      {lines.map((line) => (
        <AnimatedLabel key={line} style={[styles.hint, { color }]}>
          {line}
        </AnimatedLabel>
      ))}
    </View>
  );
};

type OpenProps = { ref: Ref<SheetHandle>; data: ServingSheetData; onClose: () => void };

/** The content of the open dialog. Ignores changes of the initial value while the dialog is open. */
const OpenServingSheet = ({ ref, data, onClose }: OpenProps) => {
  // What remains in `hints` goes to `Hints` as it is.
  const { selectedValue, onApply, ...hints } = data;
  // The initializer runs only on mount. When the sheet closes, `clearData` removes the data and
  // thus this component, so a cancelled choice is gone at the next opening.
  const [selection, setSelection] = useState(() => splitServing(selectedValue));
  // Needed on each render, because "Save" is disabled while the number is 0.
  const servings = joinServing(selection);
  const save = () => {
    // The only call of `onApply`. Closing the sheet in another way drops the selection.
    onApply(servings);
    closeServingFractionsPickerSheet();
  };
  // Both components are defined at the top level, so `Picker` is the same one on each render and
  // keeps its state, such as the opened list.
  const Picker = system.isIOS ? ServingWheels : ServingBubbles;
  return (
    <SheetBase
      ref={ref}
      onClose={onClose}
      renderContent={() => (
        <SheetContent>
          <Picker onChange={setSelection} selection={selection} />
          <Hints {...hints} />
        </SheetContent>
      )}
      renderHeader={() => (
        <SheetHeaderContainer>
          <SheetHeaderColumn>
            <SheetHeaderButton onPress={closeServingFractionsPickerSheet} text={strings.dialogs.cancel} />
          </SheetHeaderColumn>
          <SheetHeaderTitle>{strings.mealTrackerStrings.servingPicker.title}</SheetHeaderTitle>
          <SheetHeaderColumn right>
            <SheetHeaderButton bold disabled={!servings} onPress={save} text={strings.dialogs.save} />
          </SheetHeaderColumn>
        </SheetHeaderContainer>
      )}
    />
  );
};

/** A dialog to select a number of servings as a whole number and a fraction. Mount it once. Any component can open it. */
export const ServingFractionsPickerSheet = () => {
  // The hook gets this handle to control the sheet, which exists only while `data` is set.
  const sheet = useRef<SheetHandle>(null);
  const { data, clearData } = useSheetWithData(servingSheetChannel, sheet);
  return data ? <OpenServingSheet ref={sheet} data={data} onClose={clearData} /> : null;
};

/**
 * Declared below the components that use them, which works because these read them only when they
 * render, after the whole module has run.
 */
const { gray3, gray7 } = colorTable.colors;

const styles = StyleSheet.create({
  hints: { alignItems: 'center', gap: 4, paddingBottom: 16 },
  hint: { fontSize: 15 },
});
