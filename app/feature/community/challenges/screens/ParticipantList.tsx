import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { LeaderbordParticipantList } from '@/feature/community/challenges/components/leaderboard/LeaderbordParticipantList';
import { ThresholdParticipantList } from '@/feature/community/challenges/components/threshold/ThresholdParticipantList';
import { challengeImages } from '@/feature/community/challenges/images';
import { getChallengeDetails, isChallengeLeader } from '@/feature/community/challenges/selectors';
import { ChallengeType } from '@/feature/community/challenges/types';
import { Card } from '@/ui/form/Card';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { addParticipants, participantsList } = strings.groupChallenges;

const AddButton = ({ challenge }: { challenge: number }) => {
  const dispatch = useDispatch();
  const show = useActionSheet();
  const addByTag = () => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.CHALLENGE_MASS_ADD_BY_TAG_DIALOGUE_OPEN));
    dispatch(navigateTo(RouteNames.ChallengeAddParticipantsByTag, { challenge }, `addByTag/${challenge}`));
  };
  const open = buildActionSheet(
    [
      {
        option: addParticipants.individual,
        action: () =>
          dispatch(navigateTo(RouteNames.ChallengeAddParticipants, { challenge }, `addParticipants/${challenge}`)),
      },
      { option: addParticipants.byTag, action: addByTag },
      { option: strings.moreMenu.cancel },
    ],
    show,
    addParticipants.actionSheetTitle,
  );
  return (
    <NavbarItem
      accessibilityLabel={addParticipants.actionSheetTitle}
      icon={challengeImages.add}
      onPress={open}
      style={styles.icon}
      testID={TEST_ID.CHALLENGES.ADD_PARTICIPANTS_MENU_BUTTON}
    />
  );
};

/** Lists all participants of a challenge, or only those on one level. */
export const ParticipantList = ({ route }: ScreenProps<'ChallengeParticipantList'>) => {
  const { challenge, level, focusSearch } = route.params;
  const details = useAppSelector(getChallengeDetails(challenge));
  const isLeader = useAppSelector(isChallengeLeader(challenge));
  if (!details) return null;
  return (
    <View style={styles.screen}>
      <Header
        headerLeft={<BackButton />}
        headerRight={isLeader && !level && <AddButton challenge={challenge} />}
        headerTitle={level ? participantsList.thresholdHeader[level] : participantsList.header}
      />
      <Card>
        {details.challengeType === ChallengeType.leaderBoard ? (
          <LeaderbordParticipantList challenge={challenge} focusSearch={focusSearch} />
        ) : (
          <ThresholdParticipantList challenge={challenge} focusSearch={focusSearch} level={level} />
        )}
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  icon: { width: 24, height: 24 },
});
