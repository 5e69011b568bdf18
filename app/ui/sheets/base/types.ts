import type { ReactNode, Ref } from 'react';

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
