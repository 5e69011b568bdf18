import { Image, StyleSheet, View } from 'react-native';
import { getFormattedDate } from '@/common/dates/dateHelpers';
import { TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { userGroupImages } from '@/feature/community/groups/images';
import { getWeeksLabel } from '@/feature/community/messenger/components/sidePanel/sidePanelHelpers';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { trainingPlanImages } from '@/ui/list/reimagine/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const menuIconTestId = 'plan-menu-icon';

type Props = {
  title: string;
  /** The length of the program in days. */
  duration?: number;
  startDate?: string;
  onMenuPress: () => void;
  /** True if the user leads the group. Only leaders can change the program. */
  isGroupAdmin: boolean;
};

/** The program that a group follows. */
export const PlanItem = ({ title, duration, startDate, onMenuPress, isGroupAdmin }: Props) => (
  <View style={styles.tile}>
    <Image source={userGroupImages.program} style={styles.icon} />
    <View style={styles.texts}>
      <AnimatedLabel numberOfLines={2} style={styles.title}>
        {title}
      </AnimatedLabel>
      <View style={styles.details}>
        {!!duration && <AnimatedLabel style={styles.detail}>{`${getWeeksLabel(duration)} •`}</AnimatedLabel>}
        {startDate && (
          <AnimatedLabel style={styles.detail}>{getFormattedDate(startDate, TITLE_DATE_FORMAT)}</AnimatedLabel>
        )}
      </View>
    </View>
    {isGroupAdmin && (
      <ImageButton
        accessibilityLabel={strings.groups.programMenu}
        onPress={onMenuPress}
        icon={trainingPlanImages.more}
        style={styles.more}
        testID={menuIconTestId}
      />
    )}
  </View>
);

const { dark, gray3, lightGrayBorder1 } = colorTable.colors;

const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: lightGrayBorder1,
  },
  icon: { width: 48, height: 48 },
  texts: { flex: 1 },
  more: { width: 24, height: 24, tintColor: gray3 },
  title: { fontSize: 17, lineHeight: 22, color: dark },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4, marginTop: 2 },
  detail: { fontSize: 13, color: gray3 },
});
