import { useEffect, useMemo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { FilterScreen } from '@/feature/clients/components/filter/FilterScreen';
import { useFilterChoice } from '@/feature/clients/components/filter/useFilterChoice';
import { getListChallengeAction } from '@/feature/groupChallenges/actions';
import { ChallengeListItem } from '@/feature/groupChallenges/components/ChallengeListItem';
import { getChallengeListIDsBySearchTerm, getChallengeListStatus } from '@/feature/groupChallenges/selectors';
import { ChallengeListView } from '@/feature/groupChallenges/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { SearchBar } from '@/ui/searchBar/SearchBar';

const Separator = () => <ListDivider offset={68} />;

/** The clients who take part in a challenge. */
export const ChallengeFilter = () => {
  const dispatch = useDispatch();
  const { choice, setChoice, frame } = useFilterChoice('challengeID');
  const [term, setTerm] = useState('');
  const getIDs = useMemo(() => getChallengeListIDsBySearchTerm(term, ChallengeListView.mine), [term]);
  const challenges = useAppSelector(getIDs);
  const isLoading = useAppSelector(getChallengeListStatus) === 'loading';
  useEffect(() => {
    dispatch(getListChallengeAction(ChallengeListView.mine));
  }, [dispatch]);
  const emptyType = term ? NullScreen.Type.Search : NullScreen.Type.NoChallenges;
  return (
    <FilterScreen
      {...frame}
      isLoading={isLoading && challenges.length === 0}
      saveText={strings.navbar.save}
      title={strings.clientFilter.byChallenge}
    >
      <View style={styles.search}>
        <SearchBar onChangeText={setTerm} placeholder={strings.groupChallenges.challengeList.searchBar} value={term} />
      </View>
      <ListDivider />
      <FlatList
        contentContainerStyle={challenges.length === 0 && styles.empty}
        data={challenges}
        ItemSeparatorComponent={Separator}
        keyboardShouldPersistTaps="handled"
        keyExtractor={String}
        ListEmptyComponent={isLoading ? null : <NullScreen type={emptyType} />}
        renderItem={({ item }) => <ChallengeListItem challenge={item} onPress={setChoice} selected={item === choice} />}
      />
    </FilterScreen>
  );
};

const styles = StyleSheet.create({ search: { paddingHorizontal: 16 }, empty: { flexGrow: 1 } });
