import { Image as Icon, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { getImageSource } from '@/feature/community/challenges/images';
import { getChallengeListItem } from '@/feature/community/challenges/selectors';
import { clientImages } from '@/feature/people/clients/images';
import { Image } from '@/ui/images/Image';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { selectableItemImages } from '@/ui/list/images';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { CHALLENGE_LIST_ITEM, CHALLENGE_LIST_ITEM_USERS } = TEST_ID.CHALLENGES;

type Props = { challenge: number; selected?: boolean; onPress: (challenge: number) => void };

/** A challenge among those that clients can be filtered by. */
export const ChallengeListItem = ({ challenge, selected = false, onPress }: Props) => {
  const record = useAppSelector(getChallengeListItem(challenge));
  if (!record) return null;
  const { challengeName, icon, userCount = 0, singedInRole } = record;
  return (
    <ListTouchable
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      disabled={!singedInRole}
      onPress={() => onPress(challenge)}
      testID={getTestID(CHALLENGE_LIST_ITEM, challengeName)}
    >
      <ListItem size={ListItem.Size.Large}>
        <View style={styles.row}>
          <Image source={icon && getImageSource(icon.id)} style={styles.picture} />
          <View style={styles.texts}>
            <ListTitle>{challengeName}</ListTitle>
            <View style={styles.row}>
              <Icon source={clientImages.users} style={styles.users} />
              <AnimatedLabel style={styles.count} testID={CHALLENGE_LIST_ITEM_USERS}>
                {userCount}
              </AnimatedLabel>
            </View>
          </View>
          {selected && <Icon resizeMode="contain" source={selectableItemImages.checked} style={styles.mark} />}
        </View>
      </ListItem>
    </ListTouchable>
  );
};

const { gray3, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  picture: { width: 40, height: 40, borderRadius: 8, backgroundColor: lightGray },
  texts: { flex: 1, marginHorizontal: 12 },
  users: { width: 14, height: 14, marginRight: 4 },
  count: { color: gray3, fontSize: 13 },
  mark: { width: 22, height: 22 },
});
