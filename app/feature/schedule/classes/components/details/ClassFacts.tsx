import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import { getInstructorName, getLocationAndRoomName } from '@/feature/schedule/classes/rules';
import {
  formatBookedDate,
  formatClassTime,
  getClassDuration,
  getClassVacancy,
  mapClassTimeToLocal,
} from '@/feature/schedule/classes/times';
import type { ClubClass } from '@/feature/schedule/classes/types';
import { Icon } from '@/ui/images/icon/Icon';
import { H2, Sp } from '@/ui/text/Typography';

type Props = {
  item: ClubClass;
  /**
   * True on the dark details screen in the redesigned look. It has no separate sections for the instructor and the members, so
   * this component shows them.
   */
  isDark?: boolean;
};

/** The type, time and place of the class. */
export const ClassFacts = ({ item, isDark }: Props) => {
  const { localStartDate, localEndDate } = mapClassTimeToLocal(item);
  const times = [localStartDate, localEndDate].map((date) => formatClassTime({ date })).join(' – ');
  const facts: [IconDefinition, string | undefined][] = [
    [icons.falCalendar, formatBookedDate(localStartDate)],
    [icons.farClock, `${times}, ${getClassDuration(localStartDate, localEndDate)}`],
    [icons.farLocationDot, getLocationAndRoomName(item)],
  ];
  if (isDark) {
    facts.push(
      [icons.farUserTieHair, getInstructorName(item.instructorName)],
      [icons.farUserGroup, describeMembers(item)],
    );
  }
  const text = [styles.text, isDark && styles.light];
  return (
    <View style={styles.block}>
      <View>
        <H2 accessibilityRole="header" style={text}>
          {item.className}
        </H2>
        {!!item.levelName && <Sp style={[text, styles.level]}>{item.levelName}</Sp>}
      </View>
      {facts.map(
        ([icon, fact]) =>
          !!fact && (
            <View key={fact} style={styles.fact}>
              <Icon color={isDark ? colors.neutral[200] : colorTable.colors.grayText} icon={icon} />
              <Sp style={text}>{fact}</Sp>
            </View>
          ),
      )}
    </View>
  );
};

/** Returns a text such as "12/20 enrolled". */
export const describeMembers = ({ clientCount, maxClients }: ClubClass) => getClassVacancy(clientCount, maxClients);

const styles = StyleSheet.create({
  block: { gap: 14 },
  text: { flexShrink: 1 },
  light: { color: colors.white },
  level: { marginTop: 4, opacity: 0.8 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
