import type { ReactNode, Ref } from 'react';

export type SheetHandle = { openSheet: () => void; closeSheet: () => void };

export type SheetBaseProps = {
  renderContent: () => ReactNode;
  renderHeader?: () => ReactNode;
  /** The name of the sheet for screen readers, if its header has no title. */
  accessibilityLabel?: string;
  /** Called each time the sheet has closed, whatever the reason. */
  onClose?: () => void;
  /** The maximum height when the sheet opens. The user can drag it up to its full height. */
  maxHeight?: number;
  hideBackdrop?: boolean;
  /** The colour behind the header and the content, where they don't cover the sheet. */
  backgroundColor?: string;
  ref?: Ref<SheetHandle>;
};
