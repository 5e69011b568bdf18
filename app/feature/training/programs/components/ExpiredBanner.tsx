import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Banner } from '@/ui/banners/Banner';
import { bannerImages } from '@/ui/banners/images';

/** Tells the trainer that the client's last phase has ended. */
export const ExpiredBanner = ({ onPress }: { onPress?: () => void }) => (
  <View style={styles.banner}>
    <Banner
      color={colorTable.colors.pink}
      leftIcon={bannerImages.warning}
      onBannerPress={onPress}
      text={strings.bannerStrings.expiredPhase}
    />
  </View>
);

const styles = StyleSheet.create({ banner: { marginHorizontal: 16, marginVertical: 8 } });
