import { MainScreenTheme } from '@/common/theme/edition';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

/** The header of the steps after the email address. */
export const GuestHeader = ({ onBack }: { onBack?: () => void }) => (
  <ThemeProvider overlayTheme={MainScreenTheme}>
    <Header
      {...buildHeaderProps({
        headerLeft: <BackButton onPress={onBack} />,
        headerStyle: { borderBottomWidth: 0 },
      })}
    />
  </ThemeProvider>
);
