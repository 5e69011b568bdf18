import { StyleSheet, View } from 'react-native';
import {
  BannerIcon,
  BannerLinkText,
  BannerMessage,
  type BannerProps,
  BannerTitle,
} from '@/feature/notifications/inAppBanner/components/bannerParts';

/** What a banner says on the plain card, and the sign that it leads somewhere. */
export const BannerTexts = ({ title, message, buttonText, onPress }: BannerProps) => (
  <>
    <View style={styles.column}>
      <BannerTitle text={title} />
      <BannerMessage text={message} />
      {onPress && !!buttonText && <BannerLinkText onPress={onPress} text={buttonText} />}
    </View>
    {onPress && <BannerIcon />}
  </>
);

const styles = StyleSheet.create({ column: { flex: 1, justifyContent: 'center', gap: 4 } });
