import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { UserAvatar } from '@/feature/community/messenger/components/avatars/UserAvatar';
import { getMentionUserName } from '@/feature/community/messenger/messengerHelpers';
import { getName, getThreadUserById } from '@/feature/community/messenger/selectors/users';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { userId: number; onPress: (mentionName: string) => void };

export const MentionItem = ({ userId, onPress }: Props) => {
  const user = useAppSelector(getThreadUserById(userId));
  const name = useAppSelector((state) => user && getName(user)(state));
  const mentionName = user && getMentionUserName(user);
  if (!mentionName) return null;
  return (
    <Touchable activeOpacity={0.5} onPress={() => onPress(mentionName)} style={styles.row}>
      <UserAvatar userId={userId} />
      <AnimatedLabel numberOfLines={1} style={styles.name}>
        {name}
      </AnimatedLabel>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 24, paddingVertical: 4, paddingHorizontal: 12 },
  name: { flex: 1, fontSize: 17, color: colorTable.colors.dark },
});
