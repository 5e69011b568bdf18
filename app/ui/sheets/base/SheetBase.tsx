import { useImperativeHandle, useRef, useState } from 'react';
import { OpenSheet } from '@/ui/sheets/base/lateSheet';
import type { OpenSheetHandle } from '@/ui/sheets/base/OpenSheet';
import type { SheetBaseProps } from '@/ui/sheets/base/types';

/** A panel that slides up from the bottom edge of its parent. It is as high as its content. */
export const SheetBase = ({ onClose, ref, ...rest }: SheetBaseProps) => {
  const sheet = useRef<OpenSheetHandle>(null);
  // Stored here, so that the sheet has the right height at once when it opens again.
  const heights = useRef({ header: 0, content: 0 });
  // The number of the current opening. If the sheet opens again while it is closing, the number shows that the end of the old
  // closing must not remove the new sheet.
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
      // If the code of the sheet is still loading, there is no sheet yet that could report that it has closed.
      else if (opening !== undefined) onClosed();
    },
  }));

  if (opening === undefined) return null;
  return <OpenSheet {...rest} key={opening} ref={sheet} heights={heights} onClosed={onClosed} />;
};
