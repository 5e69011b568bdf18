import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getChallengeAction, getChallengeAdminListAction } from '@/feature/community/challenges/actions';
import { TabHeader } from '@/feature/community/challenges/components/TabHeader';
import { About } from '@/feature/community/challenges/screens/rules/About';
import { TrainerListItem } from '@/feature/community/challenges/screens/rules/TrainerListItem';
import { useChallengeMenu } from '@/feature/community/challenges/screens/rules/useChallengeMenu';
import { useTrainerMenu } from '@/feature/community/challenges/screens/rules/useTrainerMenu';
import { getChallengeAdmins, getChallengeDetails, isChallengeLeader } from '@/feature/community/challenges/selectors';
import type { ChallengeAdmin } from '@/feature/community/challenges/types';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { Card } from '@/ui/form/Card';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { PagedList } from '@/ui/list/PagedList';
import { ActionSectionTitle } from '@/ui/list/reimagine/ActionSectionTitle';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { addTrainer, rulesAndSettings: texts } = strings.groupChallenges;

const Separator = () => <ListDivider offset={68} />;
const keyOf = ({ userID }: ChallengeAdmin) => String(userID);

/** The tab with a challenge's description, rules and trainers. */
export const RulesAndSettings = ({ route }: ScreenProps<'ChallengeDetails'>) => {
  const { challenge } = route.params;
  const dispatch = useDispatch();
  const details = useAppSelector(getChallengeDetails(challenge));
  const isLeader = useAppSelector(isChallengeLeader(challenge));
  const { rows, status, searchTerm: listedTerm } = useAppSelector(getChallengeAdmins(challenge));
  const [searchTerm, setSearchTerm] = useState('');
  const isChanging = useAppSelector(({ groupChallenges }) => groupChallenges.isChanging[challenge]);
  const openMenu = useChallengeMenu(challenge);
  const openTrainerMenu = useTrainerMenu(challenge);

  const load = (type: 'initial' | 'more' = 'initial') =>
    dispatch(getChallengeAdminListAction(challenge, type, searchTerm.trim()));
  const search = useEffectEvent(() => {
    const term = searchTerm.trim();
    const asked = getChallengeAdminListAction(challenge, 'initial', term);
    dispatch(term === listedTerm ? inPlace(asked) : asked);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new search term loads another list.
  useEffect(() => void search(), [challenge, searchTerm]);

  const add = () => {
    // Clears the search, so that the list shows the added trainers when the user comes back.
    setSearchTerm('');
    dispatch(navigateTo(RouteNames.ChallengeAddTrainer, { challenge }, `addTrainer/${challenge}`));
  };
  return (
    <View style={styles.screen}>
      <TabHeader challenge={challenge} rightItem={details?.singedInRole && <MoreButton onPress={openMenu} />} />
      <Card>
        <PagedList
          data={rows}
          empty={searchTerm ? <NullScreen size={NullScreen.Size.Medium} type={NullScreen.Type.Search} /> : <View />}
          ItemSeparatorComponent={Separator}
          keyExtractor={keyOf}
          ListHeaderComponent={
            <>
              {details && <About {...details} />}
              <ActionSectionTitle
                action={isLeader ? { text: addTrainer.title.toUpperCase(), onPress: add } : null}
                title={texts.trainers}
              />
              <SearchRow>
                <SearchBar onChangeText={setSearchTerm} placeholder={texts.searchTrainers} value={searchTerm} />
              </SearchRow>
            </>
          }
          onNextPage={() => load('more')}
          onRefresh={() => {
            dispatch(getChallengeAction(challenge));
            load();
          }}
          removeClippedSubviews={false}
          renderItem={({ item }) => <TrainerListItem onPress={isLeader ? openTrainerMenu : undefined} trainer={item} />}
          status={status}
        />
        <FullScreenLoader inProgress={isChanging} />
      </Card>
      <HideTalkingHead />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
