/*
 * Wraps a sheet's content in a light or dark ground. The colour is on the `SafeAreaView` itself,
 * so it also fills the bottom inset.
 */
import type { ReactNode } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { EDGE } from '@/ui/screen/safeArea';
import { useIsDark } from '@/ui/sheet/useIsDark';

const { dark, white } = colorTable.colors;

export const SheetContent = ({ children }: { children: ReactNode }) => (
  <SafeAreaView edges={[EDGE.BOTTOM]} style={{ backgroundColor: useIsDark() ? dark : white }}>
    {children}
  </SafeAreaView>
);
