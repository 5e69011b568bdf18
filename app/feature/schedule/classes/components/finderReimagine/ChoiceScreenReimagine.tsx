/*
 * Connects the search header to the list of options through `useChoice`. Text typed in the header
 * goes to `setSearch`, and the button in the header calls `apply`.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ChoiceList } from '@/feature/schedule/classes/components/filter/ChoiceList';
import type { Choice } from '@/feature/schedule/classes/components/filter/choices';
import { useChoice } from '@/feature/schedule/classes/components/filter/useChoice';
import { HeaderWithSearch } from '@/feature/schedule/classes/components/finderReimagine/HeaderWithSearch';
import { redesigned } from '@/feature/schedule/classes/generations';
import { ListDivider } from '@/ui/list/ListDivider';

type Props = { choice: Choice; placeholder: string };

/** The screen on which the user selects the options of a filter, in the redesigned look. */
export const ChoiceScreenReimagine = ({ choice, placeholder }: Props) => {
  // Whatever else the hook returns goes to `ChoiceList` as props, so a field that the list
  // shouldn't get must be taken out here. `limit` comes after the spread, so the value from
  // `choice` wins.
  const { setSearch, apply, ...list } = useChoice(redesigned, choice);
  return (
    <View style={styles.screen}>
      <HeaderWithSearch onApplyPress={apply} onChangeText={setSearch} placeholder={placeholder} />
      <ListDivider />
      <ChoiceList {...list} limit={choice.limit} />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
