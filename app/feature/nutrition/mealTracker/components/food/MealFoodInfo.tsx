/*
 * Shows a food's title, an optional badge and a subtitle, in the classic or the redesigned style
 * depending on a feature flag. The caller can pass the subtitle as text or take over its rendering
 * with renderSubtitle, which wins if both are given.
 */
import type { ReactNode } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import {
  FoodVerifiedBadge,
  VerifiedBadgeSize,
} from '@/feature/nutrition/mealTracker/components/serving/FoodVerifiedBadge';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { Cp, Sp } from '@/ui/text/Typography';

type Props = {
  /**
   * Without a title the badge is left out too, because it's drawn inside the title's row.
   */
  title?: string;
  subtitle?: string;
  /**
   * Applies to the title and the text subtitle alike. A custom subtitle has to set its own limit.
   */
  numberOfLines?: number;
  /**
   * Removes the 8 points on both sides, for callers that do their own spacing.
   */
  disableMargin?: boolean;
  /** Renders the subtitle with the style of the classic design. */
  renderSubtitle?: (style: TextStyle) => ReactNode;
  /** Whether the values come from the food database. */
  isUsda?: boolean;
};

/** The name of a food with a subtitle. */
export const MealFoodInfo = ({ title, subtitle, numberOfLines = 1, disableMargin, renderSubtitle, isUsda }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // The flag picks the component here and the matching style below, so the two must be changed
  // together. A custom subtitle gets the classic style even when the flag is on.
  const Title = allowTotalRedesign ? Sp : AnimatedLabel;
  const Subtitle = allowTotalRedesign ? Cp : AnimatedLabel;
  return (
    <View style={[styles.area, !disableMargin && styles.margin]}>
      {!!title && (
        <View style={styles.title}>
          <Title
            numberOfLines={numberOfLines}
            style={[styles.text, allowTotalRedesign ? styles.redesigned : styles.classicTitle]}
            testID={getTestID(TEST_ID.MEAL_FOOD_INFO.TITLE)}
          >
            {title}
          </Title>
          {isUsda && <FoodVerifiedBadge size={VerifiedBadgeSize.Small} />}
        </View>
      )}
      {renderSubtitle
        ? renderSubtitle(styles.classicSubtitle)
        : !!subtitle && (
            <Subtitle
              numberOfLines={numberOfLines}
              style={allowTotalRedesign ? styles.redesigned : styles.classicSubtitle}
              testID={getTestID(TEST_ID.MEAL_FOOD_INFO.SUBTITLE)}
            >
              {subtitle}
            </Subtitle>
          )}
    </View>
  );
};

const { dark, gray } = colorTable.colors;

/**
 * The area, the title's row and the text can all shrink by their own rule or the default of their
 * container, so long names are cut off within the space available.
 */
const styles = StyleSheet.create({
  area: { flexShrink: 1 },
  margin: { marginHorizontal: 8 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { flexShrink: 1 },
  classicTitle: { fontSize: 15, color: dark },
  classicSubtitle: { fontSize: 13, color: gray },
  redesigned: { color: colors.neutral[400] },
});
