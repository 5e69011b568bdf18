import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title?: string;
  enrolled?: number;
  maxClients?: number;
  checkedIn?: number;
  maxCheckedIn?: number;
};

const texts = strings.appointmentTexts.appointment;

/** Over those who take part: how many have come, and how many are booked. */
export const ClientsSectionHeader = ({
  title = texts.clients,
  enrolled,
  maxClients,
  checkedIn,
  maxCheckedIn,
}: Props) => {
  const counts = [
    checkedIn !== undefined && maxCheckedIn !== undefined && `${checkedIn}/${maxCheckedIn} ${texts.checkedIn}`,
    enrolled !== undefined && `${enrolled}${maxClients ? `/${maxClients}` : ''} ${texts.enrolled}`,
  ];
  return (
    <View style={styles.row}>
      <AnimatedLabel accessibilityRole="header" style={styles.title}>
        {title.toUpperCase()}
      </AnimatedLabel>
      {counts.map(
        (text) =>
          text && (
            <AnimatedLabel key={text} style={styles.count}>
              {text}
            </AnimatedLabel>
          ),
      )}
    </View>
  );
};

const { dark, gray3, settingsBackground } = colorTable.colors;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 40,
    paddingHorizontal: 16,
    backgroundColor: settingsBackground,
  },
  title: { flex: 1, fontSize: 13, fontWeight: 'bold', color: dark },
  count: { fontSize: 13, color: gray3 },
});
