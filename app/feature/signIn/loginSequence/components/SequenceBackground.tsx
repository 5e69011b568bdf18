import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { SPLASH_PATH } from '@/common/whiteLabel/brandingImageCache';
import { splashScreenID } from '@/common/whiteLabel/selectors';
import { useAppSelector } from '@/core/store/select';
import type { Step } from '@/feature/signIn/loginSequence/screens/steps';
import { files } from '@/platform/files/files';

/** The splash image of the edition or the business, with a layer that keeps the texts readable. */
export const SequenceBackground = ({ step }: { step: Step }) => {
  const { assets, backgroundColor, overlay } = useTheme();
  const splashID = useAppSelector(splashScreenID);
  const [cached, setCached] = useState<string>();
  // The setup may still be downloading the image. So look for it again at each step.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the effect must run at each step
  useEffect(() => {
    if (splashID) files.uri(SPLASH_PATH).then(setCached, () => undefined);
  }, [splashID, step]);

  const picture = assets.splashScreenUrl ?? (cached && { uri: cached });
  if (!picture) return null;
  const layer = { backgroundColor: overlay?.color ?? backgroundColor, opacity: overlay?.opacity ?? 1 };
  return (
    <View style={StyleSheet.absoluteFill}>
      <Image resizeMode="cover" source={picture} style={styles.picture} />
      <View style={[StyleSheet.absoluteFill, layer]} />
    </View>
  );
};

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
