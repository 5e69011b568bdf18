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
  /** The colour of the sheet where neither the header nor the content covers it. */
  backgroundColor?: string;
  ref?: Ref<SheetHandle>;
};
