import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ChoiceList } from '@/feature/schedule/classes/components/filter/ChoiceList';
import type { Choice } from '@/feature/schedule/classes/components/filter/choices';
import { useChoice } from '@/feature/schedule/classes/components/filter/useChoice';
import { classic } from '@/feature/schedule/classes/generations';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';

type Props = {
  choice: Choice;
  title: string;
  /** The placeholder of the search field. Missing if the list is too short for a search. */
  placeholder?: string;
  /** The test id of the button that applies the filter. */
  testID?: string;
};

/** The screen on which the user selects the options of a filter, in the classic look. */
export const ChoiceScreen = ({ choice, title, placeholder, testID }: Props) => {
  const { setSearch, apply, ...list } = useChoice(classic, choice);
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: title,
          headerLeft: <BackButton />,
          headerRight: <NavbarText onPress={apply} testID={testID} text={strings.findAClassTexts.filter.apply} />,
        })}
      />
      {placeholder && (
        <>
          <SearchRow>
            <SearchBar onChangeText={setSearch} placeholder={placeholder} />
          </SearchRow>
          <ListDivider />
        </>
      )}
      <ChoiceList {...list} limit={choice.limit} />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
