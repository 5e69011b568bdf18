import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useLinkOnBlack } from '@/feature/nutrition/mealTracker/screens/addMeal/components/useLinkOnBlack';
import { PureButton } from '@/ui/buttons/PureButton';

type Props = { text: string; onPress: () => void; testId?: string };

/** The button that opens the screen to manage a list of meals. */
export const ManageMealsButton = ({ text, onPress, testId }: Props) => (
  <View style={styles.strip}>
    <PureButton
      onPress={onPress}
      testID={testId}
      text={text.toUpperCase()}
      textColor={useLinkOnBlack()}
      textWeight="500"
    />
  </View>
);

const styles = StyleSheet.create({
  strip: { alignItems: 'center', paddingVertical: 12, backgroundColor: colorTable.colors.black },
});
