import { StyleSheet } from 'react-native';
import { colors } from '@/common/theme/colors';
import { BannerTexts } from '@/feature/notifications/inAppBanner/components/BannerTexts';
import { BannerContainer, type BannerProps } from '@/feature/notifications/inAppBanner/components/bannerParts';
import { Image } from '@/ui/images/Image';

/** The banner design with a small image on the left. */
export const Thumbnail = (props: BannerProps) => (
  <BannerContainer buttonText={props.buttonText} onPress={props.onPress}>
    <Image source={{ uri: props.imageUrl }} style={styles.picture} />
    <BannerTexts {...props} />
  </BannerContainer>
);

const styles = StyleSheet.create({
  picture: { width: 64, height: 64, borderRadius: 8, backgroundColor: colors.gray[200] },
});
