import { Fragment, type ReactNode } from 'react';
import { strings } from '@/core/strings/strings';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetDivider } from '@/ui/sheets/base/SheetDivider';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import { ModalSheet } from '@/ui/sheets/list/ModalSheet';

type Props<Row> = {
  visible: boolean;
  data: readonly Row[];
  keyExtractor: (row: Row) => string;
  renderRow: (row: Row) => ReactNode;
  headTitle?: string;
  applyText?: string;
  onApply?: () => void;
  onCloseActionSheet?: () => void;
};

/** A sheet with the caller's own rows, and with buttons to apply or to cancel. */
export const GeneralActionSheet = <Row,>({
  visible,
  data,
  keyExtractor,
  renderRow,
  headTitle,
  applyText = strings.dialogs.apply,
  onApply,
  onCloseActionSheet,
}: Props<Row>) => (
  <ModalSheet
    onClose={onCloseActionSheet}
    renderContent={() => (
      <SheetContent>
        {data.map((row) => (
          <Fragment key={keyExtractor(row)}>
            {renderRow(row)}
            <SheetDivider />
          </Fragment>
        ))}
      </SheetContent>
    )}
    renderHeader={(close) => (
      <SheetHeader
        buttonPress={() => {
          onApply?.();
          close();
        }}
        buttonText={applyText}
        leftButtonPress={close}
        leftButtonText={strings.dialogs.cancel}
        title={headTitle}
      />
    )}
    visible={visible}
  />
);
