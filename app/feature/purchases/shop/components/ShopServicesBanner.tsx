import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { BannerImageStatuses } from '@/common/group/types';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { resetXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import { shopImages } from '@/feature/purchases/shop/images';
import { getBannerImageType, getBannerTitle, getBannerUrl } from '@/feature/purchases/shop/selectors';
import { XolShopMixpanelTracker } from '@/feature/purchases/shop/usage';
import { Touchable } from '@/ui/buttons/Touchable';
import { Image } from '@/ui/images/Image';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { Custom, Default } = BannerImageStatuses;

/** The banner on the home screen that opens the shop, with the club's own picture and text. */
export const ShopServicesBanner = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const title = useAppSelector(getBannerTitle);
  const type = useAppSelector(getBannerImageType);
  const uri = useAppSelector(getBannerUrl);
  const hasPicture = type === Default || (type === Custom && !!uri);
  const open = () => {
    dispatch(XolShopMixpanelTracker.touchStorefrontWidget);
    dispatch(resetXolShopServicesFilter());
    dispatch(navigateTo(allowTotalRedesign ? RouteNames.ShopServicesScreenReimagine : RouteNames.ShopServicesScreen));
  };
  return (
    <Touchable
      accessibilityLabel={title || strings.xolShopStrings.productListing}
      accessibilityRole="button"
      onPress={open}
      style={[styles.box, allowTotalRedesign && styles.tall]}
      testID={getTestID(TEST_ID.XOL_SHOP.DASHBOARD_WIDGET)}
    >
      {hasPicture && (
        <>
          <Image
            defaultSource={shopImages.shopImage}
            resizeMode="cover"
            source={type === Custom ? { uri } : null}
            style={styles.picture}
          />
          <LinearGradient colors={['rgba(0, 0, 0, 0.05)', 'rgba(0, 0, 0, 0.85)']} style={StyleSheet.absoluteFill} />
        </>
      )}
      <AnimatedLabel numberOfLines={allowTotalRedesign ? 3 : 2} style={[styles.title, hasPicture && styles.onPicture]}>
        {title}
      </AnimatedLabel>
    </Touchable>
  );
};

const { black, dashboardBg, white } = colorTable.colors;

const styles = StyleSheet.create({
  box: {
    justifyContent: 'flex-end',
    height: 140,
    marginVertical: 12,
    marginHorizontal: 16,
    padding: 16,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: dashboardBg,
  },
  tall: { height: 200 },
  /**
   * Fills the banner. Without `auto`, the picture would have its own size. With `100%`, phones would use the width without the
   * padding.
   */
  picture: { ...StyleSheet.absoluteFill, width: 'auto', height: 'auto' },
  title: { fontSize: 20, lineHeight: 26, fontWeight: 'bold', color: black },
  onPicture: { color: white },
});
