/*
 * Frames the list of the client's own recipes with a header and a close button. The list reads its
 * data from the store itself, so this screen passes it nothing. The container around the list
 * makes room for the keyboard, which the search field opens.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ClientRecipesMainContent } from '@/feature/nutrition/mealTracker/screens/recipes/components/ClientRecipesMainContent';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

const { title } = strings.mealTrackerStrings.clientRecipes;

/** The screen to manage the client's own recipes. */
export function ClientRecipes() {
  // Here the flag only decides how the title is capitalized. The content is the same either way.
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: allowTotalRedesign ? capitalizeFirstLetterOfString(title) : title,
          headerLeft: <CloseButton />,
        })}
      />
      <KeyboardAvoidingContainer>
        <ClientRecipesMainContent />
      </KeyboardAvoidingContainer>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
