import { useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getListChallengeAction } from '@/feature/community/challenges/actions';
import { ChallengeListItem } from '@/feature/community/challenges/components/ChallengeListItem';
import { getChallengeListIDsBySearchTerm, getChallengeListStatus } from '@/feature/community/challenges/selectors';
import { ChallengeListView } from '@/feature/community/challenges/types';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { useFilterChoice } from '@/feature/people/clients/components/filter/useFilterChoice';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { NoContent } from '@/ui/loading/NoContent';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';

const Separator = () => <ListDivider offset={68} />;

/** Filters the client list by a challenge that the clients take part in. */
export const ChallengeFilter = () => {
  const dispatch = useDispatch();
  const { choice, setChoice, frame } = useFilterChoice('challengeID');
  const [term, setTerm] = useState('');
  const getIDs = useMemo(() => getChallengeListIDsBySearchTerm(term, ChallengeListView.mine), [term]);
  const challenges = useAppSelector(getIDs);
  const status = useAppSelector(getChallengeListStatus(ChallengeListView.mine));
  const load = useCallback(() => void dispatch(getListChallengeAction(ChallengeListView.mine)), [dispatch]);
  useEffect(load, [load]);
  const emptyType = term ? NullScreen.Type.Search : NullScreen.Type.NoChallenges;
  return (
    <FilterScreen
      {...frame}
      isLoading={status === 'loading' && challenges.length === 0}
      saveText={strings.navbar.save}
      title={strings.clientFilter.byChallenge}
    >
      <SearchRow>
        <SearchBar onChangeText={setTerm} placeholder={strings.groupChallenges.challengeList.searchBar} value={term} />
      </SearchRow>
      <ListDivider />
      <FlatList
        contentContainerStyle={challenges.length === 0 && styles.empty}
        data={challenges}
        ItemSeparatorComponent={Separator}
        keyExtractor={String}
        ListEmptyComponent={
          <NoContent empty={<NullScreen type={emptyType} />} loader={null} onRetry={load} status={status} />
        }
        renderItem={({ item }) => (
          <ChallengeListItem challenge={item} mode="filter" onPress={setChoice} selected={item === choice} />
        )}
      />
    </FilterScreen>
  );
};

const styles = StyleSheet.create({ empty: { flexGrow: 1 } });
