import { useEffect, useRef } from 'react';
import { Modal } from '@/ui/screen/Modal';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import type { SheetBaseProps, SheetHandle } from '@/ui/sheets/base/types';

type Props = Omit<SheetBaseProps, 'renderHeader' | 'ref'> & {
  visible: boolean;
  /** Is given the function that slides the sheet down. */
  renderHeader: (close: () => void) => ReturnType<NonNullable<SheetBaseProps['renderHeader']>>;
};

/**
 * A sheet in a window of its own, for screens that draw their sheet themselves. Its owner takes `visible` back in `onClose`,
 * once the sheet has slid down.
 */
export const ModalSheet = ({ visible, renderHeader, ...rest }: Props) => {
  const sheet = useRef<SheetHandle>(null);
  const close = () => sheet.current?.closeSheet();
  useEffect(() => {
    if (visible) sheet.current?.openSheet();
  }, [visible]);
  return (
    <Modal animationType="none" onRequestClose={close} transparent visible={visible}>
      <SheetBase {...rest} ref={sheet} renderHeader={() => renderHeader(close)} />
    </Modal>
  );
};
