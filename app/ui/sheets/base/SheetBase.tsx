import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { OpenSheet, type OpenSheetHandle } from '@/ui/sheets/base/OpenSheet';

export type SheetHandle = { openSheet: () => void; closeSheet: () => void };

export type SheetBaseProps = {
  renderContent: () => ReactNode;
  renderHeader?: () => ReactNode;
  /** The sheet's name, for one whose header has no title. */
  accessibilityLabel?: string;
  /** Called each time the sheet is gone, whoever closed it. */
  onClose?: () => void;
  /** The sheet opens no higher, and can be dragged up to the rest. */
  maxHeight?: number;
  hideBackdrop?: boolean;
  /** Behind the header and the content, where they leave something open. */
  backgroundColor?: string;
  ref?: Ref<SheetHandle>;
};

/** A panel that slides up from the bottom edge of the view around it, as high as what is in it. */
export const SheetBase = ({ onClose, ref, ...rest }: SheetBaseProps) => {
  const sheet = useRef<OpenSheetHandle>(null);
  // Kept here, so that the sheet opens at its right height from the second time on.
  const heights = useRef({ header: 0, content: 0 });
  // Every opening is a sheet of its own: one that is opened again while it closes isn't taken away by its own end.
  const [opening, setOpening] = useState<number>();
  const latest = useRef(0);

  useImperativeHandle(ref, () => ({
    openSheet() {
      if (!sheet.current || sheet.current.isClosing()) setOpening(++latest.current);
    },
    closeSheet: () => sheet.current?.close(),
  }));

  if (opening === undefined) return null;
  const onClosed = () => {
    if (opening !== latest.current) return;
    latest.current++;
    setOpening(undefined);
    onClose?.();
  };
  return <OpenSheet {...rest} key={opening} ref={sheet} heights={heights} onClosed={onClosed} />;
};
