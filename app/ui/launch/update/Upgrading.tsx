import { ActivityIndicator, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { OnBoardingContent } from '@/ui/launch/onboarding/OnBoardingContent';
import { OnBoardingDescription } from '@/ui/launch/onboarding/OnBoardingDescription';
import { OnBoardingImage } from '@/ui/launch/onboarding/OnBoardingImage';
import { images } from '@/ui/launch/update/images';
import { StyledText } from '@/ui/text/StyledText';

const { title, description } = strings.upgradingScreen;

/** Shown while the app updates itself. The parent removes it when the update is finished. */
export const Upgrading = () => (
  <OnBoardingContent>
    <OnBoardingImage source={images.upgrading} />
    <StyledText text={title} textStyles={styles.title} textWrapper={styles.titleBox} />
    <OnBoardingDescription text={description} />
    <ActivityIndicator size="large" style={styles.indicator} />
  </OnBoardingContent>
);

const styles = StyleSheet.create({
  titleBox: { width: 284, paddingTop: 20 },
  title: { fontSize: 24, fontWeight: '700', color: colorTable.colors.dark1 },
  indicator: { marginTop: 24 },
});
