/*
 * Shows the banners in typical states as entries of a component catalogue. The outlined and filled
 * groups are static samples with fixed texts. The offline entry is live: its button writes to the
 * store, and the strip reads the same selector as the button, so both change together.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { saveConnectivityState } from '@/core/connectivity/actions';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { useAppSelector } from '@/core/store/select';
import { Banner } from '@/ui/banners/Banner';
import { bannerImages } from '@/ui/banners/images';
import { NoInternetConnection } from '@/ui/banners/noInternet/NoInternetConnection';
import { XolBannerButton } from '@/ui/banners/reimagine/XolBannerButton';
import { XolWarningBanner } from '@/ui/banners/reimagine/XolWarningBanner';
import { BannerButton } from '@/ui/banners/warning/BannerButton';
import { ErrorNotificationBanner } from '@/ui/banners/warning/ErrorNotificationBanner';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

const { lightGrayBorder, orange3 } = colorTable.colors;

/**
 * `Banner` is given this component itself, not an element. Defined at module level, it keeps its
 * identity between renders, so React doesn't mount the icon anew each time.
 */
const Close = () => <Image source={bannerImages.close} style={styles.close} tintColor={orange3} />;

const Outlined = () => (
  <View style={styles.column}>
    <Banner leftIcon={bannerImages.question} onBannerPress={() => {}} text="Press to learn how your sleep is counted" />
    <Banner
      color={orange3}
      leftIcon={bannerImages.warning}
      rightButtonComponent={Close}
      text="Your food diary has stopped syncing. Sign in to it again to see your meals here."
    />
    <Banner leftIcon={bannerImages.sleep} text="Your sleep data is being imported" />
    <Banner text="This phase has expired" />
  </View>
);

/**
 * Both kinds of banner take a ready element for the right side, but the prop is `rightComponent`
 * on one and `RightComponent` on the other. Only the `XolWarningBanner` samples and their button
 * change with the redesign flag.
 */
const Filled = () => (
  <View style={styles.column}>
    <XolWarningBanner
      containerStyle={styles.filled}
      rightComponent={<XolBannerButton title="Pay now" />}
      text="Your membership is overdue"
    />
    <XolWarningBanner containerStyle={styles.filled} text="Your membership is frozen" />
    <ErrorNotificationBanner
      containerStyle={styles.filled}
      RightComponent={<BannerButton title="Pay now" />}
      text="Membership overdue"
    />
  </View>
);

const Offline = () => {
  // The dispatch goes to the store that surrounds the catalogue, so other components that read
  // this state from it see the change too.
  const dispatch = useDispatch();
  const isConnected = useAppSelector(getConnectivityInfo);
  return (
    <View style={styles.screen}>
      <LinkButton
        onPress={() => dispatch(saveConnectivityState(!isConnected))}
        text={isConnected ? 'Go offline' : 'Go online'}
      />
      <NoInternetConnection />
    </View>
  );
};

/**
 * `screen` stands in for a device screen: the strip is positioned absolutely and attaches to the
 * top of this box. The strip takes 30 of the 120 points, which leaves the centred button clear of
 * it.
 */
const styles = StyleSheet.create({
  column: { gap: 12, paddingHorizontal: 16 },
  close: { width: 18, height: 18, marginHorizontal: 10 },
  filled: { minHeight: 44 },
  screen: { justifyContent: 'center', height: 120, marginHorizontal: 16, borderWidth: 1, borderColor: lightGrayBorder },
});

export const entries: CatalogueEntry[] = [
  { title: 'Banners', Component: Outlined },
  { title: 'Warning strips', Component: Filled },
  { title: 'No internet connection', Component: Offline },
];
