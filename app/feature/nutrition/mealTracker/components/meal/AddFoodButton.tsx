/*
 * Renders a left-aligned text link that calls `handleAddFood` when pressed, in one of two link
 * designs chosen by the `allowTotalRedesign` flag.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import { LinkText as XolLinkText } from '@/ui/buttons/reimagine/LinkText';

/** The button to add foods to an existing meal. */
export const AddFoodButton = ({ handleAddFood }: { handleAddFood: () => void }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // Both link components are fed from this one object, so the two designs can't drift apart in
  // wording or behaviour.
  const link = { text: strings.mealTrackerStrings.mealDetails.addFoodTitle, onPress: handleAddFood };
  return (
    <View style={styles.area}>
      {allowTotalRedesign ? (
        <XolLinkText {...link} typographyVariant="cp" />
      ) : (
        <LinkText {...link} style={styles.link} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  area: { alignItems: 'flex-start', paddingVertical: 12 },
  link: { fontSize: 13 },
});
