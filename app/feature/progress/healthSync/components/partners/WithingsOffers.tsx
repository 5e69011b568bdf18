import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { SyncStyledBtn } from '@/feature/progress/healthSync/components/SyncStyledBtn';
import { withingsOfferImages } from '@/feature/progress/healthSync/images';
import { build } from '@/platform/build/build';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { SMART_SCALE_LINK, WITHINGS_MOVE_LINK, SLEEP_MAT_LINK } = appConstants.withingsBuyLinks;
const { banner, buy, footer, offerCode, offerDiscount, offers: title } = strings.withings;

const offers = [
  { id: 'scale', ...banner.withingsScale, link: SMART_SCALE_LINK },
  { id: 'moveWatch', ...banner.withingsMove, link: WITHINGS_MOVE_LINK },
  { id: 'sleepMat', ...banner.withingsMat, link: SLEEP_MAT_LINK },
] as const;

/** The devices of Withings, with links to the shop. Shows a discount code if this edition of the app has one. */
export const WithingsOffers = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const hasDiscount = build.withingsCode !== '';
  const variantOf = (variant: 'h5' | 'sp' | 'cp') => (allowTotalRedesign ? variant : undefined);
  return (
    <View style={styles.offers}>
      {hasDiscount && (
        <>
          <View style={styles.promotion}>
            <Image source={withingsOfferImages.discount} style={styles.discountIcon} />
            <AnimatedLabel accessibilityRole="header" style={styles.title} variant={variantOf('h5')}>
              {title}
            </AnimatedLabel>
          </View>
          <AnimatedLabel selectable style={styles.code} variant={variantOf('sp')}>
            {offerCode(build.withingsCode)}
          </AnimatedLabel>
        </>
      )}
      {offers.map(({ id, title: device, description, link }) => (
        <View key={id} style={styles.card}>
          <View style={styles.text}>
            {hasDiscount && (
              <AnimatedLabel style={styles.discount} variant={variantOf('cp')}>
                {offerDiscount}
              </AnimatedLabel>
            )}
            <AnimatedLabel style={styles.title} variant={variantOf('sp')}>
              {device}
            </AnimatedLabel>
            <AnimatedLabel style={styles.description} variant={variantOf('cp')}>
              {description}
            </AnimatedLabel>
            <View style={styles.buy}>
              <SyncStyledBtn
                accessibilityLabel={`${buy}, ${device}`}
                onPress={() => {
                  externalLinks.openLink(link);
                  dispatch(qlUsageThrowEvent(EVENT_ACTION.WITHINGS_BUY, { product: id }));
                }}
                text={buy}
              />
            </View>
          </View>
          <Image source={withingsOfferImages[id]} style={styles.picture} />
        </View>
      ))}
      <AnimatedLabel style={styles.description} variant={variantOf('cp')}>
        {footer}
      </AnimatedLabel>
    </View>
  );
};

const { dark, gray3, lightGray, orange3 } = colorTable.colors;

const styles = StyleSheet.create({
  offers: { gap: 12, marginTop: 8 },
  promotion: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  code: { fontSize: 15, color: dark },
  discountIcon: { width: 24, height: 24, tintColor: orange3 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 16,
    borderWidth: 1,
    borderColor: lightGray,
    borderRadius: 12,
  },
  text: { flex: 1, gap: 4 },
  discount: { fontSize: 12, fontWeight: 'bold', color: orange3 },
  title: { fontSize: 16, fontWeight: 'bold', color: dark },
  description: { fontSize: 13, color: gray3 },
  buy: { alignSelf: 'flex-start', marginTop: 8 },
  picture: { width: 72, height: 72 },
});
