import { type RefObject, useEffect, useRef } from 'react';
import { Modal } from '@/ui/screen/Modal';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import type { SheetBaseProps, SheetHandle } from '@/ui/sheets/base/types';

type Props = Omit<SheetBaseProps, 'renderHeader' | 'ref'> & {
  visible: boolean;
  /** Is given the function that slides the sheet down. */
  renderHeader: (close: () => void) => ReturnType<NonNullable<SheetBaseProps['renderHeader']>>;
};

/** Opens the sheet with its window, which may have to wait for another one. */
const Opener = ({ sheet }: { sheet: RefObject<SheetHandle | null> }) => {
  useEffect(() => sheet.current?.openSheet(), [sheet]);
  return null;
};

/**
 * A sheet in a window of its own, for screens that draw their sheet themselves. Its owner takes `visible` back in `onClose`,
 * once the sheet has slid down.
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
