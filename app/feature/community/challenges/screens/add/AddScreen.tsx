import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';

type Props = {
  title: string;
  /** True if at least one person or tag is selected. */
  canAdd: boolean;
  isSaving: boolean;
  onAdd: () => void;
  onBack: () => void;
  searchText: string;
  searchPlaceholder: string;
  onSearch: (text: string) => void;
  children: ReactNode;
};

/** The frame of the screens on which a leader selects new people for the challenge. */
export const AddScreen = ({
  title,
  canAdd,
  isSaving,
  onAdd,
  onBack,
  searchText,
  searchPlaceholder,
  onSearch,
  children,
}: Props) => (
  <View style={styles.screen}>
    <Header
      headerLeft={<BackButton onPress={onBack} />}
      headerRight={
        <NavbarText
          disabled={!canAdd || isSaving}
          onPress={onAdd}
          testID={TEST_ID.CHALLENGES.ADD_PARTICIPANTS_BUTTON}
          text={strings.navbar.add}
          textWeight="700"
        />
      }
      headerTitle={title}
    />
    <Card>
      <KeyboardAvoidingContainer>
        <SearchRow>
          <SearchBar onChangeText={onSearch} placeholder={searchPlaceholder} value={searchText} />
        </SearchRow>
        {children}
      </KeyboardAvoidingContainer>
      <FullScreenLoader inProgress={isSaving} />
    </Card>
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
