import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import { Icon } from '@/ui/images/icon/Icon';

const SIZE = 24;

/** A ring that is filled and has a check mark if the item is completed. */
export const CalendarItemStatus = ({ color, tracked }: { color: string; tracked: boolean }) => (
  <View
    accessibilityLabel={tracked ? 'Done' : 'To do'}
    accessible
    role="img"
    style={[styles.ring, { borderColor: color }, tracked && { backgroundColor: color }]}
  >
    {tracked && <Icon color={colors.white} icon={icons.farCheck} size={SIZE} transform="shrink-8" />}
  </View>
);

const styles = StyleSheet.create({
  ring: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: SIZE / 2,
  },
});
