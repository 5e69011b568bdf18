/*
 * Shows a meal's description and, below it, a link to add or edit the text. The two parts are
 * independent: a reader without edit rights sees just the text, and an editor of an undescribed
 * meal sees just the link. With neither, the padded area still takes up space, so the parent
 * should then leave the component out.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import { LinkText as XolLinkText } from '@/ui/buttons/reimagine/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { Cp } from '@/ui/text/Typography';

type Props = {
  description?: string;
  /** Missing if the user can't edit the description. */
  onEditDescriptionPress?: () => void;
};

const { addDescriptionTitle, editDescriptionTitle } = strings.mealTrackerStrings.mealsList.description;

/** The description of a meal, with a link to edit it. */
export const MealItemDescription = ({ description, onEditDescriptionPress }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // An empty string counts as no description: `''` and `undefined` both give the "add" title,
  // while "Soup" gives the "edit" title.
  const link = { text: description ? editDescriptionTitle : addDescriptionTitle, onPress: onEditDescriptionPress };
  if (allowTotalRedesign) {
    // `!!` keeps an empty description from becoming a bare string inside the View, as React Native
    // accepts text only within text components.
    return (
      <View style={styles.area}>
        {!!description && <Cp style={{ color: colors.neutral[400] }}>{description}</Cp>}
        {onEditDescriptionPress && (
          <View style={styles.link}>
            <XolLinkText {...link} />
          </View>
        )}
      </View>
    );
  }
  return (
    <View style={styles.area}>
      {!!description && <AnimatedLabel style={styles.text}>{description}</AnimatedLabel>}
      {onEditDescriptionPress && <LinkText {...link} style={styles.linkText} />}
    </View>
  );
};

const styles = StyleSheet.create({
  area: { alignItems: 'flex-start', paddingVertical: 14, paddingRight: 16 },
  text: { marginBottom: 4, fontSize: 15, color: colorTable.colors.gray },
  linkText: { fontSize: 13 },
  link: { paddingVertical: 14 },
});
