import type { ReactNode } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { EDGE } from '@/ui/screen/safeArea';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import { DarkGround } from '@/ui/text/DarkGround';

const { dark, white } = colorTable.colors;

export const SheetContent = ({ children }: { children: ReactNode }) => {
  const isDark = useIsDark();
  return (
    <SafeAreaView edges={[EDGE.BOTTOM]} style={{ backgroundColor: isDark ? dark : white }}>
      <DarkGround value={isDark}>{children}</DarkGround>
    </SafeAreaView>
  );
};
