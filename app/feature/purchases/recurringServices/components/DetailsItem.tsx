import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  label: string;
  /** An empty text hides the row. */
  value: string;
  /** A button for something that the user can do with the value. */
  action?: { title: string; onPress: () => void };
  /** Whether this is the last row. */
  isLast?: boolean;
};

/** A label and its value, for a service. */
export const DetailsItem = ({ label, value, action, isLast = false }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (!value) return null;
  const link = action && <LinkButton onPress={action.onPress} text={action.title} textStyle={styles.link} />;
  return (
    <View>
      {allowTotalRedesign ? (
        <View style={styles.block}>
          <View style={styles.beside}>
            <AnimatedLabel style={styles.label}>{label}</AnimatedLabel>
            <AnimatedLabel style={styles.grey}>{value}</AnimatedLabel>
          </View>
          {link && <View style={styles.end}>{link}</View>}
        </View>
      ) : (
        <View style={[styles.block, styles.beside, styles.centred]}>
          <View style={styles.texts}>
            <AnimatedLabel style={styles.small}>{label}</AnimatedLabel>
            <AnimatedLabel style={styles.value}>{value}</AnimatedLabel>
          </View>
          {link}
        </View>
      )}
      {!isLast && <ListDivider />}
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  block: { minHeight: 52, justifyContent: 'center', gap: 6, paddingVertical: 10 },
  beside: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  centred: { alignItems: 'center' },
  end: { alignSelf: 'flex-end' },
  texts: { flex: 1 },
  label: { flexShrink: 1, fontSize: 15, lineHeight: 22, color: dark },
  grey: { flexShrink: 1, fontSize: 15, lineHeight: 22, color: gray3, textAlign: 'right' },
  small: { fontSize: 13, lineHeight: 20, color: gray3 },
  value: { fontSize: 16, lineHeight: 22, fontWeight: '500', color: dark },
  link: { fontSize: 15 },
});
