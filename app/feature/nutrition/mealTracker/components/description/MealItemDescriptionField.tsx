/*
 * Shows a text box with a character counter for a meal's description and keeps no state of its
 * own. The parent passes in the text and hears of changes through setText. The length limit is
 * imported from MealDescription, so both places share one value.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { MAX_DESCRIPTION_LENGTH } from '@/feature/nutrition/mealTracker/components/description/MealDescription';
import { TextBoxWithCounter } from '@/ui/inputs/note/TextBoxWithCounter';

type Props = {
  /** The initial text. */
  description?: string;
  /**
   * Handed to the text box unchanged as onChangeText, so nothing is trimmed or checked here.
   */
  setText: (text: string) => void;
  autoFocus?: boolean;
  onFocus?: () => void;
  onBlur?: () => void;
};

const { textPlaceholder } = strings.mealTrackerStrings.mealDetails;
const { dark, gray7 } = colorTable.colors;

/** The field for a meal's description in a form with other fields. */
export const MealItemDescriptionField = ({ description, setText, autoFocus = false, onFocus, onBlur }: Props) => (
  <TextBoxWithCounter
    accessibilityLabel={textPlaceholder}
    autoFocus={autoFocus}
    containerStyles={styles.container}
    maxFontSizeMultiplier={1}
    maxLength={MAX_DESCRIPTION_LENGTH}
    onBlur={onBlur}
    onChangeText={setText}
    onFocus={onFocus}
    placeholder={textPlaceholder}
    placeholderTextColor={gray7}
    style={styles.text}
    value={description}
  />
);

/**
 * Growing and shrinking are both off, so a flex parent neither stretches nor squeezes the box. 159
 * is a minimum, not a fixed height.
 */
const styles = StyleSheet.create({
  container: { flexGrow: 0, flexShrink: 0, minHeight: 159 },
  text: { fontSize: 15, lineHeight: 19, color: dark },
});
