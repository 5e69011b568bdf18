import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getDateMoment, getFormatDateTime } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getParticipantOverviewAction } from '@/feature/community/challenges/actions';
import { openParticipantList } from '@/feature/community/challenges/challengeScreen';
import { LeaderboardChallenge } from '@/feature/community/challenges/components/leaderboard/LeaderboardChallenge';
import { TabHeader } from '@/feature/community/challenges/components/TabHeader';
import { ThresholdChallenge } from '@/feature/community/challenges/components/threshold/ThresholdChallenge';
import { challengeImages } from '@/feature/community/challenges/images';
import { getChallengeDetails } from '@/feature/community/challenges/selectors';
import {
  type ChallengeRecord,
  ChallengeStatus,
  ChallengeType,
  DEFAULT_PARTICIPANTS_TO_DISPLAY,
} from '@/feature/community/challenges/types';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { Card } from '@/ui/form/Card';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** Shows the standings of a challenge. Before it begins, shows its start instead. */
const Standing = ({ challengeID, challengeType, challengeStatus, startDate }: ChallengeRecord) => {
  if (challengeStatus !== ChallengeStatus.notStarted) {
    const Challenge = challengeType === ChallengeType.leaderBoard ? LeaderboardChallenge : ThresholdChallenge;
    return <Challenge challenge={challengeID} />;
  }
  // The server begins a challenge slightly after its start time. Until then, this says that the challenge starts soon.
  if (!startDate || getDateMoment(startDate, true).isBefore(dayjs())) {
    return <NullScreen type={NullScreen.Type.ChallengeStartingSoon} />;
  }
  return (
    <NullScreen
      text={`Set to start on ${getFormatDateTime(startDate, true)}`}
      type={NullScreen.Type.ChallengeNotStarted}
    />
  );
};

export const ChallengeView = ({ route }: ScreenProps<'ChallengeDetails'>) => {
  const { challenge } = route.params;
  const dispatch = useDispatch();
  const details = useAppSelector(getChallengeDetails(challenge));
  useEffect(() => {
    const participantsToDisplay = DEFAULT_PARTICIPANTS_TO_DISPLAY;
    dispatch(getParticipantOverviewAction({ challengeID: challenge, participantsToDisplay }));
  }, [dispatch, challenge]);
  return (
    <View style={styles.screen}>
      <TabHeader
        challenge={challenge}
        rightItem={
          <NavbarItem
            accessibilityLabel={strings.groupChallenges.participantsList.header}
            icon={challengeImages.participants}
            onPress={() => dispatch(openParticipantList(challenge))}
            style={styles.icon}
            testID={TEST_ID.CHALLENGES.OPEN_PARTICIPANT_LIST}
          />
        }
      />
      <Card>{details && <Standing {...details} />}</Card>
      <HideTalkingHead />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  icon: { width: 24, height: 24 },
});
