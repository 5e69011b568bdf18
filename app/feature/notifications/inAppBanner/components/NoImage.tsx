import { BannerTexts } from '@/feature/notifications/inAppBanner/components/BannerTexts';
import { BannerContainer, type BannerProps } from '@/feature/notifications/inAppBanner/components/bannerParts';

export const NoImage = (props: BannerProps) => (
  <BannerContainer buttonText={props.buttonText} onPress={props.onPress}>
    <BannerTexts {...props} />
  </BannerContainer>
);
