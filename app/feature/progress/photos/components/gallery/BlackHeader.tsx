import type { ReactNode } from 'react';
import { colorTable } from '@/common/theme/colorTable';
import { brandedParts } from '@/common/theme/defaultTheme';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import type { OverlayTheme } from '@/common/theme/types';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header, type HeaderProps } from '@/ui/navbar/Header';

const onBlack: OverlayTheme = {
  type: 'light-content',
  appBar: { ...brandedParts.appBarDark, backgroundColor: colorTable.colors.black },
};

type Props = { title?: ReactNode; right?: ReactNode } & Pick<HeaderProps, 'headerEdges'>;

/** The black header of the gallery, with a button to close it. */
export const BlackHeader = ({ title, right, headerEdges }: Props) => (
  <ThemeProvider overlayTheme={onBlack}>
    <Header
      {...buildHeaderProps({
        headerTitle: title,
        headerTitleReplaceable: false,
        headerLeft: <CloseButton />,
        headerRight: right,
        headerEdges,
      })}
    />
  </ThemeProvider>
);
