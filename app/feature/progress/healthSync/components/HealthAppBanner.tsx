import { Image, StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { HealthAppLabel } from '@/feature/progress/healthSync/components/HealthAppLabel';
import { permissions } from '@/feature/progress/healthSync/images';

/** An iPhone doesn't tell which data it holds back, so this says where to look. */
export const HealthAppBanner = () => {
  const texts = strings.healthKit.missingDataInstructions;
  return (
    <View style={styles.banner}>
      <HealthAppLabel title>{texts.title}</HealthAppLabel>
      <HealthAppLabel title>{texts.sharingPermissionsTitle}</HealthAppLabel>
      <HealthAppLabel>{texts.sharingPermissionsSteps}</HealthAppLabel>
      <HealthAppLabel title>{texts.enablePermissionsTitle}</HealthAppLabel>
      <HealthAppLabel>{texts.enablePermissionsDescription}</HealthAppLabel>
      <Image source={permissions} style={styles.picture} />
    </View>
  );
};

/** In line with the name above, beside the icon. */
const styles = StyleSheet.create({
  banner: { paddingLeft: 64, paddingRight: 16 },
  picture: { width: 160, height: 210 },
});
