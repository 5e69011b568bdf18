import { type RefObject, useEffect, useRef } from 'react';
import { Modal } from '@/ui/screen/Modal';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import type { SheetBaseProps, SheetHandle } from '@/ui/sheets/base/types';

type Props = Omit<SheetBaseProps, 'renderHeader' | 'ref'> & {
  visible: boolean;
  /** Gets a function that closes the sheet. */
  renderHeader: (close: () => void) => ReturnType<NonNullable<SheetBaseProps['renderHeader']>>;
};

/** Opens the sheet as soon as its window is open. The window may have to wait for another one to close. */
const Opener = ({ sheet }: { sheet: RefObject<SheetHandle | null> }) => {
  useEffect(() => sheet.current?.openSheet(), [sheet]);
  return null;
};

/**
 * A sheet in a window of its own, for screens that render their sheet themselves. When the sheet has closed, it calls
 * `onClose`. Then the parent must set `visible` to false.
 */
export const ModalSheet = ({ visible, renderHeader, ...rest }: Props) => {
  const sheet = useRef<SheetHandle>(null);
  const close = () => sheet.current?.closeSheet();
  return (
    <Modal animationType="none" onRequestClose={close} transparent visible={visible}>
      <SheetBase {...rest} ref={sheet} renderHeader={() => renderHeader(close)} />
      <Opener sheet={sheet} />
    </Modal>
  );
};
