import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { changeOpacity } from '@/common/theme/colorUtils';
import {
  BannerButton,
  BannerContainer,
  BannerIcon,
  BannerMessage,
  type BannerProps,
  BannerTitle,
} from '@/feature/notifications/inAppBanner/components/bannerParts';
import { Image } from '@/ui/images/Image';

const { white, black } = colors;

/** The banner design with an image as the background of the whole card. */
export const Background = ({ title, message, buttonText, imageUrl, onPress }: BannerProps) =>
  imageUrl ? (
    <BannerContainer buttonText={buttonText} onPress={onPress} style={styles.card}>
      <Image resizeMode="cover" source={{ uri: imageUrl }} style={StyleSheet.absoluteFill} />
      <View style={styles.shade}>
        <View style={styles.column}>
          <BannerTitle color={white} text={title} />
          <BannerMessage color={white} text={message} />
          {onPress && !!buttonText && (
            <View style={styles.button}>
              <BannerButton onPress={onPress} text={buttonText} />
            </View>
          )}
        </View>
        {onPress && <BannerIcon color={white} />}
      </View>
    </BannerContainer>
  ) : null;

const styles = StyleSheet.create({
  card: { padding: 0, overflow: 'hidden' },
  shade: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 140,
    padding: 16,
    backgroundColor: changeOpacity(black, 0.5),
  },
  column: { flex: 1, justifyContent: 'center', gap: 4 },
  button: { flexDirection: 'row', marginTop: 8 },
});
