/*
 * Connects the state of the club list to the redesigned components. Search text, visible clubs and
 * selection live in one `choice` object: typing calls `choice.setSearch`, and the narrowed list
 * comes back through the same object at the next render. `ClubChoice` receives the button, the
 * list item and the search bar as props, so this screen decides on the look and leaves the
 * behaviour to the hook.
 */
import { View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { MainScreenTheme } from '@/common/theme/edition';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { commonThemedStyle } from '@/feature/signIn/prospectSignUp/commonThemedStyle';
import { AbandonedByBack } from '@/feature/signIn/prospectSignUp/components/AbandonedByBack';
import { ClubChoice } from '@/feature/signIn/prospectSignUp/components/ClubChoice';
import { GuestHeader } from '@/feature/signIn/prospectSignUp/components/GuestHeader';
import { LocationItemReImagine } from '@/feature/signIn/prospectSignUp/components/LocationItem';
import { ProspectSearchBar } from '@/feature/signIn/prospectSignUp/components/ProspectSearchBar';
import { useClubChoice } from '@/feature/signIn/prospectSignUp/useClubChoice';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';

/** The screen for selecting a club, in the redesigned look. */
export function FindClubReImagine({ route }: { route: { params?: { email?: string } } }) {
  // `UserSetupReImagine` takes its containers from the same `commonThemedStyle`, so a change there
  // affects both screens.
  const { styles } = useTheme(commonThemedStyle, MainScreenTheme);
  // Call this once per screen. A second call would have its own search text and selection, and
  // would load the clubs again.
  const choice = useClubChoice(route.params?.email);
  return (
    <View style={styles.primaryColorContainer}>
      <AbandonedByBack />
      <GuestHeader />
      <View style={styles.roundedContainer}>
        <ClubChoice
          Button={XolStyledButton}
          choice={choice}
          gap={10}
          hintColor={colorTable.colors.gray4}
          Item={LocationItemReImagine}
          searchBar={
            <ProspectSearchBar
              onChangeText={choice.setSearch}
              placeholder={strings.prospectSignUp.findClub.searchFieldPlaceholder}
              value={choice.search}
            />
          }
        />
      </View>
    </View>
  );
}
