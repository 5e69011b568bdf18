import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { IconDefinition } from '@/common/theme/types';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { ListDivider } from '@/ui/list/ListDivider';
import { H6 } from '@/ui/text/Typography';

type Props = {
  icon: IconDefinition;
  title: string;
  /** The content stands below the title, and not beside it. */
  vertical?: boolean;
  /** It takes the height that is left. */
  fill?: boolean;
  children: ReactNode;
};

/** One thing about the booking. */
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
