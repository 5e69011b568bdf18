import { Image as Icon, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { joinChallengeAction } from '@/feature/community/challenges/actions';
import { challengeImages, getImageSource } from '@/feature/community/challenges/images';
import { getChallengeListItem } from '@/feature/community/challenges/selectors';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Image } from '@/ui/images/Image';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { selectableItemImages } from '@/ui/list/images';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const IDS = TEST_ID.CHALLENGES;

type Props = {
  challenge: number;
  /** In a `list`, the challenge can be opened or joined. In a `filter`, it can be selected to filter clients. */
  mode: 'list' | 'filter';
  selected?: boolean;
  onPress: (challenge: number) => void;
};

/** A challenge in a list. Only users who are in the challenge can press the row. */
export const ChallengeListItem = ({ challenge, mode, selected = false, onPress }: Props) => {
  const dispatch = useDispatch();
  const record = useAppSelector(getChallengeListItem(challenge));
  if (!record) return null;
  const { challengeName, icon, userCount = 0, singedInRole } = record;
  const isFilter = mode === 'filter';
  return (
    <View style={styles.row}>
      <View style={styles.fill}>
        <ListTouchable
          accessibilityRole={isFilter ? 'radio' : 'button'}
          accessibilityState={isFilter ? { checked: selected } : undefined}
          disabled={!singedInRole}
          onPress={() => onPress(challenge)}
          testID={getTestID(IDS.CHALLENGE_LIST_ITEM, challengeName)}
        >
          <ListItem size={ListItem.Size.Large}>
            <View style={styles.row}>
              <Image source={icon && getImageSource(icon.id)} style={styles.picture} />
              <View style={styles.texts}>
                <View testID={getTestID(IDS.CHALLENGE_LIST_ITEM_TITLE)}>
                  <ListTitle>{challengeName}</ListTitle>
                </View>
                <View style={styles.row}>
                  <Icon source={challengeImages.users} style={styles.users} />
                  <AnimatedLabel style={styles.count} testID={IDS.CHALLENGE_LIST_ITEM_USERS}>
                    {userCount}
                  </AnimatedLabel>
                </View>
              </View>
              {isFilter && selected && (
                <Icon resizeMode="contain" source={selectableItemImages.checked} style={styles.mark} />
              )}
            </View>
          </ListItem>
        </ListTouchable>
      </View>
      {/* Users who aren't in the challenge can't press the row. So the button for joining is next to the row, not inside it. */}
      {!isFilter && !singedInRole && (
        <LinkButton
          accessibilityLabel={`${strings.groupChallenges.list.join} ${challengeName}`}
          linkButtonStyle={styles.join}
          onPress={() => dispatch(joinChallengeAction(challenge))}
          testID={IDS.CHALLENGE_LIST_ITEM_JOIN}
          text={strings.groupChallenges.list.join}
          textStyle={styles.joinText}
        />
      )}
    </View>
  );
};

const { gray3, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  picture: { width: 40, height: 40, borderRadius: 8, backgroundColor: lightGray },
  texts: { flex: 1, marginHorizontal: 12 },
  users: { width: 14, height: 14, marginRight: 4, tintColor: gray3 },
  count: { color: gray3, fontSize: 13 },
  mark: { width: 22, height: 22 },
  join: { minHeight: 44, paddingHorizontal: 16 },
  joinText: { fontSize: 17, fontWeight: '600' },
});
