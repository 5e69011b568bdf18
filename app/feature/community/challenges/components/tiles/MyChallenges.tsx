import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getListChallengeAction } from '@/feature/community/challenges/actions';
import { ChallengeTile } from '@/feature/community/challenges/components/tiles/ChallengeTile';
import { getChallengeListStatus } from '@/feature/community/challenges/selectors';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ActionSectionTitle } from '@/ui/list/reimagine/ActionSectionTitle';
import { NoContent } from '@/ui/loading/NoContent';
import { FlatList } from '@/ui/screen/FlatList';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { SectionTitle } from '@/ui/text/SectionTitle';

const { challengeList, dashboardTile } = strings.groupChallenges;

const Gap = () => <View style={styles.gap} />;

/** Shows the user's own challenges, and a link to the list of all challenges. */
export const MyChallenges = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const challenges = useAppSelector(({ groupChallenges }) => groupChallenges.challengeList.data.mineIds);
  const status = useAppSelector(getChallengeListStatus('mine'));
  const openAll = () => dispatch(navigateTo(RouteNames.ChallengeList));
  return (
    <View>
      {allowTotalRedesign ? (
        <View style={styles.title}>
          <SectionTitle>{dashboardTile.title}</SectionTitle>
          <LinkButton onPress={openAll} text={challengeList.title} />
        </View>
      ) : (
        <ActionSectionTitle
          action={{ text: challengeList.title.toUpperCase(), onPress: openAll }}
          title={dashboardTile.title}
        />
      )}
      {challenges?.length ? (
        <FlatList
          contentContainerStyle={styles.tiles}
          data={challenges}
          horizontal
          ItemSeparatorComponent={Gap}
          keyExtractor={String}
          renderItem={({ item }) => <ChallengeTile challenge={item} />}
          showsHorizontalScrollIndicator={false}
          style={styles.list}
        />
      ) : (
        <View style={styles.none}>
          <NoContent
            empty={<AnimatedLabel style={styles.text}>{dashboardTile.none}</AnimatedLabel>}
            loader={null}
            onRetry={() => dispatch(getListChallengeAction('mine'))}
            size="small"
            status={challenges ? Status.Success : status}
          />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 16 },
  list: { flexGrow: 0 },
  tiles: { paddingHorizontal: 16, paddingVertical: 12 },
  gap: { width: 8 },
  none: { paddingHorizontal: 16, paddingVertical: 12 },
  text: { color: colorTable.colors.gray3, fontSize: 15, lineHeight: 20 },
});
