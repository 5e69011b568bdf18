import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { IconDefinition } from '@/common/theme/types';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { ListDivider } from '@/ui/list/ListDivider';
import { H6 } from '@/ui/text/Typography';

type Props = {
  icon: IconDefinition;
  title: string;
  /** True to place the content below the title instead of next to it. */
  vertical?: boolean;
  /** True to fill the remaining height. */
  fill?: boolean;
  children: ReactNode;
};

/** A titled row of the booking screen. */
export const AppointmentSelfBookListItem = ({ icon, title, vertical = false, fill = false, children }: Props) => (
  <>
    <ListDivider />
    <View style={[vertical ? styles.vertical : styles.horizontal, fill && styles.fill]}>
      <View style={styles.title}>
        <Icon icon={icon} iconSize={IconSize.Medium} />
        <H6>{title}</H6>
      </View>
      {children}
    </View>
  </>
);

const styles = StyleSheet.create({
  horizontal: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 64,
    paddingHorizontal: 16,
  },
  vertical: { gap: 16, paddingTop: 20, paddingHorizontal: 16 },
  fill: { flex: 1 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
