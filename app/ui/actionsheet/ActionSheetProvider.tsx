import { createContext, type ReactElement, useContext, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { ActionSheet, type ActionSheetHandle } from '@/ui/actionsheet/ActionSheet';
import { withProps } from '@/ui/screen/withProps';

export const ActionSheetContext = createContext<ActionSheetHandle>({ showActionSheetWithOptions: () => undefined });
export const ActionSheetConsumer = ActionSheetContext.Consumer;

/** Gives everything inside the app's one option menu. */
export const ActionSheetProvider = ({ children }: { children: ReactElement }) => {
  const actionSheet = useRef<ActionSheetHandle>(null);
  const [value] = useState<ActionSheetHandle>(() => ({
    showActionSheetWithOptions(...request) {
      Keyboard.dismiss();
      actionSheet.current?.showActionSheetWithOptions(...request);
    },
  }));
  return (
    <ActionSheetContext value={value}>
      <ActionSheet ref={actionSheet}>{children}</ActionSheet>
    </ActionSheetContext>
  );
};

export const useActionSheet = () => useContext(ActionSheetContext).showActionSheetWithOptions;

/** Gives a component `showActionSheetWithOptions`. */
export const connectActionSheet = withProps('connectActionSheet', () => useContext(ActionSheetContext));
