/*
 * Lays out an import screen: the header on top, then a card with the search field and the list.
 * The phrase is controlled by the parent, so typing only calls `onSearch`. While `isBusy` is set,
 * the loader is shown in the card and the hardware back button does nothing.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Card } from '@/ui/form/Card';
import { KeyboardPadding } from '@/ui/inputs/keyboard/KeyboardPadding';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

export type SearchProps = { placeholder: string; phrase: string; onSearch: (phrase: string) => void };
type Props = SearchProps & {
  /**
   * Rendered outside the card that holds the loader, so the caller has to disable its buttons
   * while the import is running.
   */
  header: ReactNode;
  onBack: () => void;
  /** True while the import is running. It can't be cancelled. */
  isBusy?: boolean;
  children: ReactNode;
};

/** A list to select from, with a search field above. */
export const ImportLayout = ({ header, onBack, isBusy = false, placeholder, phrase, onSearch, children }: Props) => (
  <FeatureFlagAccessibility>
    <View style={styles.screen}>
      <BackHardwareHandler
        onBack={() => {
          // The handler returns true in both cases, so a press during the import counts as handled
          // instead of falling through to the default back action.
          if (!isBusy) onBack();
          return true;
        }}
      />
      {header}
      <Card>
        <KeyboardPadding>
          <SearchRow>
            <SearchBar onChangeText={onSearch} placeholder={placeholder} returnKeyType="search" value={phrase} />
          </SearchRow>
          {children}
        </KeyboardPadding>
        <FullScreenLoader inProgress={isBusy} />
      </Card>
    </View>
  </FeatureFlagAccessibility>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
});
