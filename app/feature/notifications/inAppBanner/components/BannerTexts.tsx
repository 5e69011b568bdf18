import { StyleSheet, View } from 'react-native';
import {
  BannerIcon,
  BannerLinkText,
  BannerMessage,
  type BannerProps,
  BannerTitle,
} from '@/feature/notifications/inAppBanner/components/bannerParts';

/** The texts of a banner on a plain card. An arrow shows that a press opens something. */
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
