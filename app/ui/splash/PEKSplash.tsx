import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Image, StatusBar, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { SPLASH_PATH, TALL_LOGO_PATH } from '@/common/whiteLabel/brandingImageCache';
import { files } from '@/platform/files/files';
import { animate } from '@/ui/motion/animate';
import { splashController } from '@/ui/splash/splashController';

const find = (path: string) => files.uri(path).catch(() => undefined);
/** Until they are found, or known to be missing, they cover the screen. So a start asks for them ahead. */
export const findSplashPictures = () => ({ splash: find(SPLASH_PATH), logo: find(TALL_LOGO_PATH) });

type Props = { pictures: ReturnType<typeof findSplashPictures> };

/** The splash of a business's own app: its picture, into which its logo slides. Without the picture there is none. */
export function PEKSplash({ pictures }: Props) {
  const [isVisible, setVisible] = useState(true);
  const [picture, setPicture] = useState<string>();
  const [logo, setLogo] = useState<string>();
  const [opacity] = useState(() => new Animated.Value(1));
  const [entrance] = useState(() => new Animated.Value(0));
  const splash = useRef<ReturnType<typeof splashController.setAlternativeSplash>>(null);

  useEffect(() => {
    if (!isVisible) return;
    const fadeOut = animate(opacity, { toValue: 0, duration: 300, useNativeDriver: true });
    const registered = splashController.setAlternativeSplash({
      showDurationInMS: 1000,
      hide: () => fadeOut.start(() => setVisible(false)),
    });
    splash.current = registered;
    return registered.cancel;
  }, [isVisible, opacity]);

  useEffect(() => {
    pictures.splash.then((found) => (found ? setPicture(found) : setVisible(false)));
    pictures.logo.then(setLogo);
  }, [pictures]);

  const begin = () => {
    splash.current?.show();
    const easing = Easing.out(Easing.cubic);
    animate(entrance, { toValue: 1, duration: 300, delay: 300, easing, useNativeDriver: true }).start();
  };

  if (!isVisible) return null;
  const offset = entrance.interpolate({ inputRange: [0, 1], outputRange: [30, 0] });
  return (
    <Animated.View style={[styles.screen, { opacity }]}>
      <StatusBar barStyle="light-content" />
      {picture && (
        <Image
          source={{ uri: picture }}
          resizeMode="stretch"
          fadeDuration={0}
          onLoad={begin}
          onError={() => setVisible(false)}
          style={styles.picture}
        />
      )}
      {logo && (
        <Animated.Image
          source={{ uri: logo }}
          resizeMode="contain"
          fadeDuration={0}
          style={[styles.logo, { opacity: entrance, transform: [{ translateY: offset }] }]}
        />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  screen: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTable.colors.white,
  },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  logo: { width: 280, height: 276 },
});
