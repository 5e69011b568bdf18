import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { AbandonedByBack } from '@/feature/signIn/prospectSignUp/components/AbandonedByBack';
import { ClubChoice } from '@/feature/signIn/prospectSignUp/components/ClubChoice';
import { GuestHeader } from '@/feature/signIn/prospectSignUp/components/GuestHeader';
import { LocationItem } from '@/feature/signIn/prospectSignUp/components/LocationItem';
import { useClubChoice } from '@/feature/signIn/prospectSignUp/useClubChoice';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { SearchBar } from '@/ui/inputs/search/SearchBar';

type Props = { route: { params?: { email?: string } } };

/**
 * The screen for selecting a club, in the classic look. If the guest has opened the link from the email, the email address is
 * in the store instead of the params.
 */
export function FindClub({ route }: Props) {
  const choice = useClubChoice(route.params?.email);
  return (
    <View style={styles.screen}>
      <AbandonedByBack />
      <GuestHeader />
      <ClubChoice
        Button={StyledButton}
        choice={choice}
        Item={LocationItem}
        searchBar={
          <SearchBar
            onChangeText={choice.setSearch}
            placeholder={strings.prospectSignUp.findClub.searchFieldPlaceholder}
            value={choice.search}
          />
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
