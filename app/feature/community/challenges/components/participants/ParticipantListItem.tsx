import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { getCensoredName } from '@/feature/community/challenges/getCensoredName';
import type { ChallengeParticipant } from '@/feature/community/challenges/types';
import { alert } from '@/platform/alert/alert';
import { SwipeButton } from '@/ui/buttons/action/SwipeButton';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { SwipeableRow } from '@/ui/list/SwipeableRow';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const ITEM_HEIGHT = 57;

const texts = strings.groupChallenges.participantsList;

const { LEADERBOARD_PARTICIPANT_LIST_ITEM, THRESHOLD_PARTICIPANT_LIST_ITEM } = TEST_ID.CHALLENGES;

type Props = Omit<ChallengeParticipant, 'level'> & {
  /**
   * The participant's place on a leaderboard. `undefined` in a threshold challenge, in which everybody who collects enough
   * points succeeds.
   */
  level?: number;
  /** Trainers see full names, and can open the participant's profile. */
  isTrainer: boolean;
  /** Leaders can swipe the row to remove the participant. */
  isLeader: boolean;
  signedInUser: number;
  remove?: (userID: number) => void;
  onPress?: (userID: number) => void;
};

/** A participant in a list. */
export const ParticipantListItem = memo((props: Props) => {
  const { userID, name, profileIconUrl, points, level, isTrainer, isLeader, signedInUser, remove, onPress } = props;
  const linkColor = getButtonLinkTextColor(useTheme(), colorTable.colors.lightBlue);
  const isPlaced = level !== undefined;
  const askToRemove = () =>
    alert.show({
      title: texts.removeTitle(name),
      message: texts.removeMessage,
      buttons: [
        { text: strings.dialogs.cancel, style: 'cancel' },
        { text: strings.navbar.remove, style: 'destructive', onPress: () => remove?.(userID) },
      ],
    });
  return (
    <SwipeableRow
      actions={
        isLeader && (
          <SwipeButton accessibilityLabel={texts.remove(name)} icon={buttonIcons.delete} onPress={askToRemove} />
        )
      }
    >
      <Touchable
        accessibilityRole={isTrainer ? 'button' : 'none'}
        disabled={!isTrainer}
        onPress={() => onPress?.(userID)}
        style={[styles.row, userID === signedInUser && styles.own]}
        testID={getTestID(isPlaced ? LEADERBOARD_PARTICIPANT_LIST_ITEM : THRESHOLD_PARTICIPANT_LIST_ITEM)}
      >
        {isPlaced && (
          <View style={styles.side}>
            <AnimatedLabel numberOfLines={1} style={styles.place}>
              {level}
            </AnimatedLabel>
          </View>
        )}
        <View style={[styles.person, !isPlaced && styles.first]}>
          <ProfilePicture profileIconUrl={profileIconUrl} />
          <AnimatedLabel numberOfLines={1} style={[styles.name, isTrainer && { color: linkColor }]}>
            {isTrainer ? name : getCensoredName(name)}
          </AnimatedLabel>
        </View>
        <View style={styles.end}>
          <AnimatedLabel numberOfLines={1} style={styles.points}>
            {`${points} ${texts.shortPoints}`}
          </AnimatedLabel>
        </View>
      </Touchable>
    </SwipeableRow>
  );
});

const { gray13 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { height: ITEM_HEIGHT, paddingVertical: 10, flexDirection: 'row', alignItems: 'center' },
  own: { backgroundColor: gray13 },
  side: { width: '20%', alignItems: 'center' },
  end: { minWidth: '20%', alignItems: 'flex-end', paddingRight: 16 },
  place: { fontSize: 25, fontWeight: '700' },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  first: { paddingLeft: 16 },
  name: { flexShrink: 1, paddingLeft: 10, fontSize: 17 },
  points: { fontSize: 15 },
});
