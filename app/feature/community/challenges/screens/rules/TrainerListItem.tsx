import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { type ChallengeAdmin, ChallengeRole } from '@/feature/community/challenges/types';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';

type Props = {
  trainer: ChallengeAdmin;
  /** Called when the row is pressed. `undefined` if the user may not manage the other trainers. */
  onPress?: (userID: number, isLeader: boolean) => void;
};

/** A row in the list of a challenge's trainers. */
export const TrainerListItem = ({ trainer: { userID, name, challengeRole, profileIconUrl }, onPress }: Props) => {
  const isOwn = useAppSelector((state) => User.id(state, true)) === userID;
  return (
    <ListTouchable
      disabled={isOwn || !onPress}
      onPress={() => onPress?.(userID, challengeRole === ChallengeRole.challengeLeader)}
      testID={getTestID(TEST_ID.CHALLENGES.LEADER_LIST_ITEM)}
    >
      <ListItem size={ListItem.Size.Medium}>
        <View style={styles.row}>
          <ProfilePicture profileIconUrl={profileIconUrl} />
          <View style={styles.name}>
            <ListTitle>{name}</ListTitle>
          </View>
          <ListTitle labelStyle={isOwn && styles.own}>
            {strings.groupChallenges.rulesAndSettings.roles[challengeRole]}
          </ListTitle>
        </View>
      </ListItem>
    </ListTouchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
  own: { fontWeight: '700' },
});
