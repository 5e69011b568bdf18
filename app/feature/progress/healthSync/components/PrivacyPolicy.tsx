import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The text to which the user agrees by connecting, with a link to the privacy policy. */
export const PrivacyPolicy = ({ text }: { text: string }) => {
  const variant = useFeatureFlags().allowTotalRedesign ? 'cp' : undefined;
  return (
    <AnimatedLabel style={styles.text} variant={variant}>
      {text}
      <LinkText
        onPress={() => externalLinks.openLink(appConstants.privacyLink)}
        style={variant ? styles.link : styles.text}
        text={strings.moreMenu.privacy}
      />
      {!variant && '.'}
    </AnimatedLabel>
  );
};

const styles = StyleSheet.create({
  text: { fontSize: 12, color: colorTable.colors.gray3 },
  link: { fontSize: 13 },
});
