/*
 * Draws the title row above a list of attendees, with up to two counts at its right. The caller
 * decides which counts appear by passing or leaving out the numbers, and the DarkGround context
 * switches the colours.
 */
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { DarkGround } from '@/ui/text/DarkGround';

type Props = {
  title?: string;
  enrolled?: number;
  maxClients?: number;
  checkedIn?: number;
  maxCheckedIn?: number;
};

const texts = strings.appointmentTexts.appointment;

/** The header of a list of attendees: how many have checked in, and how many are booked. */
export const ClientsSectionHeader = ({
  title = texts.clients,
  enrolled,
  maxClients,
  checkedIn,
  maxCheckedIn,
}: Props) => {
  // Tests for undefined, so a count of 0 is still shown. The first text needs both of its numbers.
  // The second leaves out the maximum if it is missing or 0: 5 enrolled of 8 starts with "5/8",
  // without a maximum with "5". A count that isn't wanted becomes false, which the map below
  // renders as nothing.
  const counts = [
    checkedIn !== undefined && maxCheckedIn !== undefined && `${checkedIn}/${maxCheckedIn} ${texts.checkedIn}`,
    enrolled !== undefined && `${enrolled}${maxClients ? `/${maxClients}` : ''} ${texts.enrolled}`,
  ];
  const isOnDark = useContext(DarkGround);
  return (
    <View style={[styles.row, isOnDark && styles.rowOnDark]}>
      <AnimatedLabel accessibilityRole="header" style={[styles.title, isOnDark && styles.onDark]}>
        {title.toUpperCase()}
      </AnimatedLabel>
      {counts.map(
        (text) =>
          text && (
            <AnimatedLabel key={text} style={[styles.count, isOnDark && styles.onDark]}>
              {text}
            </AnimatedLabel>
          ),
      )}
    </View>
  );
};

const { dark, gray3, gray18, settingsBackground } = colorTable.colors;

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
  rowOnDark: { backgroundColor: 'transparent' },
  onDark: { color: gray18 },
});
