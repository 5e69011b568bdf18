import type { ReactNode } from 'react';
import { colorTable } from '@/common/theme/colorTable';
import { brandedParts } from '@/common/theme/defaultTheme';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import type { OverlayTheme } from '@/common/theme/types';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { EDGE_MODE } from '@/ui/screen/safeArea';

const onBlack: OverlayTheme = {
  type: 'light-content',
  appBar: { ...brandedParts.appBarDark, backgroundColor: colorTable.colors.black },
};

/** The header of a gallery, with the way out of it. */
export const BlackHeader = ({ title, right }: { title?: ReactNode; right?: ReactNode }) => (
  <ThemeProvider overlayTheme={onBlack}>
    <Header
      {...buildHeaderProps({
        headerTitle: title,
        headerTitleReplaceable: false,
        headerLeft: <CloseButton />,
        headerRight: right,
        headerEdges: { top: EDGE_MODE.OFF },
      })}
    />
  </ThemeProvider>
);
