import { Asset } from 'expo-asset';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { lastValueFrom } from 'rxjs';
import { colors } from '@/common/theme/colors';
import { SPLASH_PATH, TALL_LOGO_PATH } from '@/common/whiteLabel/brandingImageCache';
import { files } from '@/platform/files/files';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { findSplashPictures, PEKSplash } from '@/ui/launch/splash/PEKSplash';
import { splashController } from '@/ui/launch/splash/splashController';

/** Stores a splash image on the device. The app does the same for a business with an app of its own. */
const fetchPicture = (picture: number, to: string) =>
  lastValueFrom(files.download$({ url: Asset.fromModule(picture).uri, to }));

const Branded = () => {
  const [run, setRun] = useState(0);
  useEffect(() => {
    splashController.setAppReady();
    Promise.all([
      fetchPicture(require('@/assets/made/edition/splash.png'), SPLASH_PATH),
      fetchPicture(require('@/assets/made/edition/tallLogo.png'), TALL_LOGO_PATH),
    ]).then(() => setRun(1));
  }, []);
  return (
    <Pressable onPress={() => setRun(run + 1)} style={styles.app}>
      <Text>Press to start again</Text>
      {run > 0 && <PEKSplash key={run} pictures={findSplashPictures()} />}
    </Pressable>
  );
};

export const entries: CatalogueEntry[] = [{ title: "A business's own splash", Component: Branded }];

const styles = StyleSheet.create({
  app: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: 360,
    height: 720,
    borderWidth: 1,
    borderColor: colors.gray[500],
    overflow: 'hidden',
  },
});
