import type { ReactNode } from 'react';
import { Menu, MenuProvider } from 'react-native-popup-menu';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ContextMenu } from '@/ui/menus/ContextMenu';

Menu.setDefaultRenderer(ContextMenu);

/** The host of all popup menus. Mount it once, around the app. */
export const CustomMenuProvider = ({ children }: { children: ReactNode }) => {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <MenuProvider customStyles={{ safeArea: { paddingTop: top, paddingBottom: bottom } }}>{children}</MenuProvider>
  );
};
