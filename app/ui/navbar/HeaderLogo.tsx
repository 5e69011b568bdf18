/*
 * Draws the picture that stands in for a title, from the first source that has one: the theme's
 * logo, a branding asset whose ID is in the store, or the group's logo. Without any of them it
 * draws nothing.
 */
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { useAppSelector } from '@/core/store/select';
import { Image as CachedImage } from '@/ui/images/Image';
import { APPBAR_HEIGHT } from '@/ui/navbar/appBarLayout';
import { BrandingImage } from '@/ui/navbar/BrandingImage';

/**
 * An object with a `uri` counts only if that `uri` is filled. Other sources, such as the number of
 * a bundled image, count unless they are undefined.
 */
const isPicture = (source?: ImageSourcePropType) =>
  typeof source === 'object' && 'uri' in source ? Boolean(source.uri) : source !== undefined;

/** The logo that replaces the titles in a business's own app. */
export const HeaderLogo = () => {
  const { appBar, groupLogoUri } = useTheme();
  const topBarLogoID = useAppSelector(WhiteLabel.topBarLogoID);
  const look = { resizeMode: 'contain', style: styles.logo } as const;
  if (isPicture(appBar.logo)) return <Image {...look} source={appBar.logo} />;
  if (topBarLogoID) return <BrandingImage {...look} id={topBarLogoID} name={WhiteLabel.BRANDING_ASSETS.TOP_BAR_LOGO} />;
  return groupLogoUri ? <CachedImage {...look} source={{ uri: groupLogoUri }} /> : null;
};

const styles = StyleSheet.create({ logo: { width: 200, height: APPBAR_HEIGHT } });
