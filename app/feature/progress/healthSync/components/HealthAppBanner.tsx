import { Image, StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { HealthAppLabel } from '@/feature/progress/healthSync/components/HealthAppLabel';
import { permissions } from '@/feature/progress/healthSync/images';

/** Tells the user where to check the permissions, because an iPhone doesn't tell the app which data it withholds. */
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

/** Aligns the texts with the app's name above, which is beside an icon. */
const styles = StyleSheet.create({
  banner: { paddingLeft: 64, paddingRight: 16 },
  picture: { width: 160, height: 210 },
});
