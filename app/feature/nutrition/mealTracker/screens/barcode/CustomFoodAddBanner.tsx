import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { useBarcodeDarkModeTextStyle } from '@/feature/nutrition/mealTracker/screens/barcode/useBarcodeDarkModeTextStyle';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { noMatchingFood, notFound } = strings.mealTrackerStrings.barcode;

/** Shown for an unknown barcode, with a link to add a custom food. */
export const CustomFoodAddBanner = ({ onPress }: { onPress: () => void }) => (
  <View style={styles.banner}>
    <AnimatedLabel style={useBarcodeDarkModeTextStyle(styles.text)}>{noMatchingFood}</AnimatedLabel>
    <LinkText onPress={onPress} text={notFound.addCustom} />
  </View>
);

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 8,
    rowGap: 4,
    padding: 24,
  },
  text: { fontSize: 17, color: colorTable.colors.dark },
});
