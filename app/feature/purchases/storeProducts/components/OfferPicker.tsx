import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { SheetTitle } from '@/ui/sheets/base/SheetTitle';
import { GeneralActionSheet } from '@/ui/sheets/list/GeneralActionSheet';
import { SelectableRow } from '@/ui/sheets/list/SelectableRow';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Row<Id> = { id: Id; name: string; price: string };

type Props<Id> = {
  title: string;
  rows: Row<Id>[];
  selected: Id | null;
  /** If true, a second press on the selected row clears the selection. */
  isOptional?: boolean;
  onSave: (id: Id | null) => void;
  onClose: () => void;
};

/** A dialog to select the product or coupon of an offer. Mount it to open it. */
export const OfferPicker = <Id extends string | number>({
  title,
  rows,
  selected,
  isOptional = false,
  onSave,
  onClose,
}: Props<Id>) => {
  const [chosen, setChosen] = useState(selected);
  const isSaved = useRef(false);
  return (
    <GeneralActionSheet
      applyText={strings.datePicker.save}
      data={rows}
      headTitle={title}
      keyExtractor={({ id }) => String(id)}
      onApply={() => {
        isSaved.current = chosen !== selected;
      }}
      onCloseActionSheet={() => {
        onClose();
        // Saves after the dialog has closed, because `onSave` may open another one, and two dialogs can't be open at once.
        if (isSaved.current) onSave(chosen);
      }}
      renderRow={({ id, name, price }) => (
        <SelectableRow
          onPressRow={() => setChosen(isOptional && id === chosen ? null : id)}
          renderRow={() => (
            <View style={styles.texts}>
              <SheetTitle>{name}</SheetTitle>
              <AnimatedLabel style={styles.price}>{price}</AnimatedLabel>
            </View>
          )}
          rowInfo={{ id }}
          selected={id === chosen}
        />
      )}
      visible
    />
  );
};

const styles = StyleSheet.create({
  texts: { flex: 1, justifyContent: 'center', paddingLeft: 16 },
  price: { fontSize: 13, color: colorTable.colors.gray3 },
});
