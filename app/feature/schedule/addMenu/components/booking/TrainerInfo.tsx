import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { trainerName: string; profileIconUrl?: string; selectable?: boolean; onPress?: () => void };

/** The trainer of the appointment. If the user can choose another trainer, a press opens the list of trainers. */
export const TrainerInfo = ({ trainerName, profileIconUrl, selectable = false, onPress }: Props) => (
  <Touchable
    disabled={!selectable}
    onPress={onPress}
    style={[styles.row, selectable && styles.selectable]}
    testID={getTestID(TEST_ID.ADD_MENU.TRAINER_INFO)}
  >
    <ProfilePicture profileIconUrl={profileIconUrl} />
    <AnimatedLabel ellipsizeMode="tail" numberOfLines={1} style={styles.name}>
      {trainerName}
    </AnimatedLabel>
    {selectable && (
      <View style={styles.arrow}>
        <ListRightArrow />
      </View>
    )}
  </Touchable>
);

const { gray1, grayAluminium, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    minHeight: 52,
    marginBottom: 12,
    paddingLeft: 8,
    paddingRight: 20,
    borderWidth: 1,
    borderColor: gray1,
    borderRadius: 26,
  },
  selectable: { borderColor: grayAluminium },
  name: { maxWidth: 230, marginLeft: 12, color: white, fontSize: 16 },
  arrow: { marginLeft: 12 },
});
