/*
 * Shows a banner of texts and a button: the container handles the press, the texts get all the
 * props.
 */
import { BannerTexts } from '@/feature/inAppBanner/components/BannerTexts';
import { BannerContainer, type BannerProps } from '@/feature/inAppBanner/components/bannerParts';

export const NoImage = (props: BannerProps) => (
  <BannerContainer buttonText={props.buttonText} onPress={props.onPress}>
    <BannerTexts {...props} />
  </BannerContainer>
);
