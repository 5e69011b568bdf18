/*
 * Draws one appointment type as a pressable row of two lines: name and duration above, level,
 * video icon and details below. It keeps no state and leaves the choice to onPress.
 */
import { StyleSheet, View } from 'react-native';
import { icons } from '@/common/theme/icons';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { Cp, H5, P } from '@/ui/text/Typography';

type Props = {
  name: string;
  level?: string;
  /** In minutes. */
  duration: number;
  /** Says how many paid sessions of this type the client has left, or that the type is free. */
  details?: string;
  virtual: boolean;
  onPress: () => void;
};

/**
 * The name is part of the test ID, so that tests can tell the rows apart. The group with level and
 * icon is rendered even if both are missing, because the line spreads its children and the details
 * would otherwise move to the left.
 */
export const AppointmentSelfBookTypeItem = ({ name, level, duration, details, virtual, onPress }: Props) => (
  <Touchable onPress={onPress} style={styles.item} testID={getTestID(TEST_ID.APPOINTMENTS.SELF_BOOK_ITEM, name)}>
    <View style={styles.line}>
      <H5 numberOfLines={1} style={styles.name}>
        {name}
      </H5>
      <P>{strings.appointmentStrings.bookNextAppointment.duration(duration)}</P>
    </View>
    <View style={styles.line}>
      <View style={styles.kind}>
        {level && (
          <Cp numberOfLines={1} style={styles.name}>
            {level}
          </Cp>
        )}
        {virtual && <Icon icon={icons.farVideo} iconSize={IconSize.ExtraSmall} />}
      </View>
      <Cp>{details}</Cp>
    </View>
  </Touchable>
);

/**
 * Names and levels may shrink, so a long one is cut off instead of pushing out the text at the
 * right.
 */
const styles = StyleSheet.create({
  item: { gap: 6, paddingVertical: 16, paddingHorizontal: 16 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16, minHeight: 16 },
  name: { flexShrink: 1 },
  kind: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
});
