import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import { LinkText } from '@/ui/buttons/LinkText';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { title: string; clientLink: string; trainerLink: string };

const { afterLink, link, preLink } = strings.feedbackBanner;

/** Asks for feedback about a part of the app. */
export const FeedbackBanner = ({ title, clientLink, trainerLink }: Props) => {
  const isTrainer = useAppSelector(User.isTrainer);
  const tintColor = getButtonLinkTextColor(useTheme());
  return (
    <View style={styles.row}>
      <Image source={mealPlannerImages.bulb} style={[styles.icon, { tintColor }]} />
      <AnimatedLabel style={styles.text}>
        {preLink}
        <LinkText
          onPress={() => void externalLinks.openApp(isTrainer ? trainerLink : clientLink)}
          style={styles.link}
          text={link}
        />
        {`${afterLink} ${title}`}
      </AnimatedLabel>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, padding: 16 },
  icon: { width: 20, height: 20 },
  text: { flexShrink: 1, fontSize: 15, color: colorTable.colors.gray3 },
  link: { fontSize: 15 },
});
