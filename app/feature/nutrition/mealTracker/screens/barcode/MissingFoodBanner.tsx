import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { LinkText } from '@/ui/buttons/LinkText';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { textBeforeLink, linkText, textAfterLink } = strings.mealTrackerStrings.missingFoodBanner;

/** A link to the page where users can request a missing food. */
export const MissingFoodBanner = () => {
  const dispatch = useDispatch();
  const tintColor = getButtonLinkTextColor(useTheme());
  const ask = () => {
    void externalLinks.openApp(appConstants.missingFoodRequestLink);
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MISSING_FOOD_REQUEST));
  };
  return (
    <View style={styles.banner}>
      <Image source={mealTrackerImages.bulb} style={[styles.icon, { tintColor }]} />
      <AnimatedLabel style={styles.text}>
        {textBeforeLink}
        <LinkText onPress={ask} style={styles.link} text={linkText} />
        {textAfterLink}
      </AnimatedLabel>
    </View>
  );
};

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, padding: 12 },
  icon: { width: 24, height: 24 },
  text: { flexShrink: 1, fontSize: 13, color: colorTable.colors.dark },
  link: { fontSize: 13 },
});
