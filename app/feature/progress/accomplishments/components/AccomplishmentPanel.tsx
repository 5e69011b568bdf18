import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { units } from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { AccomplishmentMediumBadge } from '@/feature/progress/accomplishments/components/AccomplishmentBadge';
import { formatAccomplishmentItem } from '@/feature/progress/accomplishments/formatAccomplishment';
import type { AccomplishmentRecord } from '@/feature/progress/accomplishments/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The date above the accomplishments of one day. */
export const AccomplishmentsSectionTitle = ({ title = '' }: { title?: string }) => (
  <AnimatedLabel style={styles.section}>{title}</AnimatedLabel>
);

type Props = {
  record: AccomplishmentRecord;
  /** True for the first record of a day. */
  showSection?: boolean;
  formattedDate?: string;
};

/** A row in a list of accomplishments, in the current user's units. */
export const AccomplishmentPanel = ({ record, showSection = false, formattedDate }: Props) => {
  const { title, description, ...badge } = formatAccomplishmentItem(useAppSelector(units))(record);
  return (
    <View>
      {showSection && <AccomplishmentsSectionTitle title={formattedDate} />}
      <View style={styles.row}>
        <AccomplishmentMediumBadge {...badge} />
        <View style={styles.texts}>
          <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
          <AnimatedLabel style={styles.description}>{description}</AnimatedLabel>
        </View>
      </View>
    </View>
  );
};

const { dark, gray } = colorTable.colors;

const styles = StyleSheet.create({
  section: { marginBottom: 12, fontSize: 13, color: gray },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, marginBottom: 16 },
  texts: { flex: 1, gap: 4 },
  title: { fontSize: 17, fontWeight: '500', color: dark },
  description: { fontSize: 15, color: gray },
});
