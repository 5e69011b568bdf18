import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getListChallengeAction, openChallengeScreen } from '@/feature/community/challenges/actions';
import { ChallengeListItem } from '@/feature/community/challenges/components/ChallengeListItem';
import { getChallengeListIDsBySearchTerm, getChallengeListStatus } from '@/feature/community/challenges/selectors';
import { ChallengeListView } from '@/feature/community/challenges/types';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NoContent } from '@/ui/loading/NoContent';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';

const texts = strings.groupChallenges.challengeList;

const Separator = () => <ListDivider offset={68} />;

/** Lists all challenges that the user can see, to open or join them. */
export const ChallengeList = () => {
  const dispatch = useDispatch();
  const [term, setTerm] = useState('');
  const getIDs = useMemo(() => getChallengeListIDsBySearchTerm(term.trim(), ChallengeListView.all), [term]);
  const challenges = useAppSelector(getIDs);
  const status = useAppSelector(getChallengeListStatus(ChallengeListView.all));
  const isChanging = useAppSelector(({ groupChallenges }) => Object.values(groupChallenges.isChanging).includes(true));
  const load = () => dispatch(getListChallengeAction(ChallengeListView.all));
  useEffect(() => {
    dispatch(getListChallengeAction(ChallengeListView.all));
  }, [dispatch]);
  return (
    <View style={styles.screen}>
      <Header headerLeft={<BackButton />} headerTitle={texts.title} />
      <Card>
        <SearchRow>
          <SearchBar onChangeText={setTerm} placeholder={texts.searchBar} value={term} />
        </SearchRow>
        <ListDivider />
        <KeyboardAvoidingContainer>
          <FlatList
            contentContainerStyle={styles.list}
            data={challenges}
            ItemSeparatorComponent={Separator}
            keyExtractor={String}
            ListEmptyComponent={
              <NoContent
                empty={<NullScreen type={term.trim() ? NullScreen.Type.Search : NullScreen.Type.NoChallenges} />}
                onRetry={load}
                status={status}
              />
            }
            renderItem={({ item }) => (
              <ChallengeListItem challenge={item} mode="list" onPress={(id) => dispatch(openChallengeScreen(id))} />
            )}
          />
        </KeyboardAvoidingContainer>
        <FullScreenLoader inProgress={isChanging} />
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  list: { flexGrow: 1 },
});
