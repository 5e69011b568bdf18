import { useImperativeHandle, useRef, useState } from 'react';
import { OpenSheet } from '@/ui/sheets/base/lateSheet';
import type { OpenSheetHandle } from '@/ui/sheets/base/OpenSheet';
import type { SheetBaseProps } from '@/ui/sheets/base/types';

/** A panel that slides up from the bottom edge of the view around it, as high as what is in it. */
export const SheetBase = ({ onClose, ref, ...rest }: SheetBaseProps) => {
  const sheet = useRef<OpenSheetHandle>(null);
  // Kept here, so that the sheet opens at its right height from the second time on.
  const heights = useRef({ header: 0, content: 0 });
  // Every opening is a sheet of its own: one that is opened again while it closes isn't taken away by its own end.
  const [opening, setOpening] = useState<number>();
  const latest = useRef(0);

  const onClosed = () => {
    if (opening !== latest.current) return;
    latest.current++;
    setOpening(undefined);
    onClose?.();
  };

  useImperativeHandle(ref, () => ({
    openSheet() {
      if (!sheet.current || sheet.current.isClosing()) setOpening(++latest.current);
    },
    closeSheet() {
      if (sheet.current) sheet.current.close();
      // Its code was still on its way.
      else if (opening !== undefined) onClosed();
    },
  }));

  if (opening === undefined) return null;
  return <OpenSheet {...rest} key={opening} ref={sheet} heights={heights} onClosed={onClosed} />;
};
