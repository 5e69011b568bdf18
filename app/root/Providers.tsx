import { PortalProvider } from '@gorhom/portal';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import { sheets } from '@/root/sheets';
import { store } from '@/root/store';
import { ActionSheetProvider } from '@/ui/actionsheet/ActionSheetProvider';
import { AppOverlay } from '@/ui/appoverlay/AppOverlay';
import { AlertPromtProvider } from '@/ui/dialogs/AlertPromtProvider';
import { GuideSetup } from '@/ui/guide/GuideSetup';
import { CustomMenuProvider } from '@/ui/menu/CustomMenuProvider';
import { SheetsProvider } from '@/ui/sheets/SheetsProvider';

/** What every screen stands in: the store, the look, and the hosts that draw above all screens. */
export function Providers({ children }: { children: ReactNode }) {
  return (
    <GestureHandlerRootView style={styles.whole}>
      <SafeAreaProvider>
        <Provider store={store}>
          <FeatureFlagProvider>
            <ThemeProvider>
              <CustomMenuProvider>
                <ActionSheetProvider>
                  <PortalProvider>
                    <SheetsProvider sheets={sheets}>
                      <AppOverlay>{children}</AppOverlay>
                    </SheetsProvider>
                  </PortalProvider>
                </ActionSheetProvider>
                <GuideSetup />
              </CustomMenuProvider>
              <AlertPromtProvider />
            </ThemeProvider>
          </FeatureFlagProvider>
        </Provider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
