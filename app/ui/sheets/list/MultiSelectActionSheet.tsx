import { Fragment, type ReactNode, useState } from 'react';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetDivider } from '@/ui/sheets/base/SheetDivider';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import { ModalSheet } from '@/ui/sheets/list/ModalSheet';
import { type RowInfo, SelectableRow } from '@/ui/sheets/list/SelectableRow';

type Props<Row extends RowInfo> = {
  visible: boolean;
  data: readonly Row[];
  /** The ids of the rows that are selected at first. */
  selectedItems?: readonly Row['id'][];
  renderRow: (row: Row) => ReactNode;
  headTitle?: string;
  /** Called with the ids of the selected rows, in the order of selection. */
  onApply?: (ids: Row['id'][]) => void;
  onCloseActionSheet?: () => void;
};

/**
 * A sheet in which the user can select several rows. If the user closes it without applying the selection, the selection is
 * still there at the next opening.
 */
export const MultiSelectActionSheet = <Row extends RowInfo>({
  visible,
  data,
  selectedItems = [],
  renderRow,
  headTitle,
  onApply,
  onCloseActionSheet,
}: Props<Row>) => {
  const [ticked, setTicked] = useState<Row['id'][]>([...selectedItems]);
  const toggle = (id: Row['id']) =>
    setTicked((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  return (
    <ModalSheet
      onClose={onCloseActionSheet}
      renderContent={() => (
        <SheetContent>
          {data.map((row) => (
            <Fragment key={row.id}>
              <SelectableRow
                onPressRow={toggle}
                renderRow={renderRow}
                rowInfo={row}
                selected={ticked.includes(row.id)}
              />
              <SheetDivider />
            </Fragment>
          ))}
        </SheetContent>
      )}
      renderHeader={(close) => (
        <SheetHeader
          buttonPress={() => {
            onApply?.(ticked);
            close();
          }}
          buttonText="Apply"
          leftButtonPress={close}
          leftButtonText="Close"
          title={headTitle}
        />
      )}
      visible={visible}
    />
  );
};
