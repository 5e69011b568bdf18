import { createContext, type ReactElement, useCallback, useContext, useRef } from 'react';
import { withProps } from '@/ui/screen/withProps';
import { ActionSheet, type ActionSheetHandle } from '@/ui/sheets/action/ActionSheet';
import type { ShowActionSheetWithOptions } from '@/ui/sheets/action/types';
import { createSheet } from '@/ui/sheets/createSheet';
import { useCreateSheet } from '@/ui/sheets/useCreateSheet';

const [menuChannel, openMenu] = createSheet<Parameters<ShowActionSheetWithOptions>>();

/**
 * Every component gets this same object from the context. It opens the menu in the front window, also for a component on a
 * screen behind a modal.
 */
const handle: Pick<ActionSheetHandle, 'showActionSheetWithOptions'> = {
  showActionSheetWithOptions: (...request) => openMenu(request),
};

export const ActionSheetContext = createContext<typeof handle>({ showActionSheetWithOptions: () => undefined });

/** Provides the option menu of its window to its children. */
export const ActionSheetProvider = ({ children }: { children: ReactElement }) => {
  const actionSheet = useRef<ActionSheetHandle>(null);
  const open = useCallback(
    (request: Parameters<ShowActionSheetWithOptions>) => actionSheet.current?.showActionSheetWithOptions(...request),
    [],
  );
  const close = useCallback(() => actionSheet.current?.close(), []);
  useCreateSheet(menuChannel, open, close);
  return (
    <ActionSheetContext value={handle}>
      <ActionSheet ref={actionSheet}>{children}</ActionSheet>
    </ActionSheetContext>
  );
};

export const useActionSheet = () => useContext(ActionSheetContext).showActionSheetWithOptions;

/** Passes `showActionSheetWithOptions` to a component. */
export const connectActionSheet = withProps('connectActionSheet', () => useContext(ActionSheetContext));
