import { PortalProvider } from '@gorhom/portal';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import { useAppSelector } from '@/core/store/select';
import { sheets } from '@/root/sheets';
import { store } from '@/root/store';
import { AlertPromtProvider } from '@/ui/dialogs/AlertPromtProvider';
import { AppOverlay } from '@/ui/dialogs/app/AppOverlay';
import { GuideSetup } from '@/ui/guide/GuideSetup';
import { KeyboardHost } from '@/ui/inputs/keyboard/KeyboardRoom';
import { CustomMenuProvider } from '@/ui/menus/CustomMenuProvider';
import { Coverable } from '@/ui/screen/Cover';
import { Ground } from '@/ui/screen/Ground';
import { HostsContext } from '@/ui/screen/windows';
import { ActionSheetProvider } from '@/ui/sheets/action/ActionSheetProvider';
import { SheetsProvider } from '@/ui/sheets/SheetsProvider';

type Props = { children: ReactNode };

const none: typeof sheets = [];
/** The sheets are only mounted after the first screen has appeared, since their code is large. */
const useSheets = () => useAppSelector(({ readiness }) => (readiness.started ? sheets : none));

/** The components that show menus, sheets and dialogs above the content of the app's window or of a modal. */
const Hosts = ({ children }: Props) => (
  <>
    <CustomMenuProvider>
      <ActionSheetProvider>
        <PortalProvider>
          <SheetsProvider sheets={useSheets()}>
            <AppOverlay>
              <Coverable>{children}</Coverable>
            </AppOverlay>
          </SheetsProvider>
        </PortalProvider>
      </ActionSheetProvider>
      <GuideSetup />
    </CustomMenuProvider>
    <AlertPromtProvider />
  </>
);

/** The providers that every screen needs: the store, the theme, and the components that show dialogs above all screens. */
export function Providers({ children }: Props) {
  return (
    <KeyboardHost>
      <Ground>
        <Provider store={store}>
          <FeatureFlagProvider>
            <ThemeProvider>
              <HostsContext value={Hosts}>
                <Hosts>{children}</Hosts>
              </HostsContext>
            </ThemeProvider>
          </FeatureFlagProvider>
        </Provider>
      </Ground>
    </KeyboardHost>
  );
}
