import { MainScreenTheme } from '@/common/theme/edition';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

const props = buildHeaderProps({ headerLeft: <BackButton />, headerStyle: { borderBottomWidth: 0 } });

/** The header of the steps that follow the e-mail address. */
export const GuestHeader = () => (
  <ThemeProvider overlayTheme={MainScreenTheme}>
    <Header {...props} />
  </ThemeProvider>
);
