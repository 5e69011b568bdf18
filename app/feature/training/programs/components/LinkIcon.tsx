import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { planTabImages } from '@/feature/training/programs/images';

/** Marks workouts and programs that can be changed only in the master program from which they were copied. */
export const LinkIcon = ({ color = colorTable.colors.gray3 }: { color?: string }) => (
  <Image
    accessibilityLabel={strings.trainingPlanStrings.linked}
    source={planTabImages.link}
    style={[styles.icon, { tintColor: color }]}
  />
);

const styles = StyleSheet.create({ icon: { width: 14, height: 14, marginLeft: 6 } });
