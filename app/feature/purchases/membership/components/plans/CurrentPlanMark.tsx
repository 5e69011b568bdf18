import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Replaces the button that selects a plan if the member already has that plan. */
export const CurrentPlanMark = () => (
  <View style={styles.mark}>
    <AnimatedLabel style={styles.text}>{strings.membershipPlanManagement.currentPlanButtonText}</AnimatedLabel>
  </View>
);

const { gray3, lightGray3 } = colorTable.colors;

const styles = StyleSheet.create({
  mark: { alignSelf: 'stretch', padding: 12, borderRadius: 24, backgroundColor: lightGray3 },
  text: { fontSize: 14, fontWeight: 'bold', color: gray3, textAlign: 'center' },
});
