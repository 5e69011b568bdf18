import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, Image, StatusBar, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { SPLASH_PATH, TALL_LOGO_PATH } from '@/common/whiteLabel/brandingImageCache';
import { files } from '@/platform/files/files';
import { animate } from '@/ui/kit/motion/animate';
import { splashController } from '@/ui/launch/splash/splashController';

type Pictures = { splash: string; logo?: string };

const find = (path: string) => files.uri(path).catch(() => undefined);
/**
 * The longest time to wait for the splash images, in milliseconds. Then the app starts without them, because a browser's file
 * storage may never respond after a crash.
 */
const PATIENCE = 3000;

/**
 * Finds the splash images of a business that has an app of its own. The first screen waits for the result, so the app calls
 * this as early as possible.
 */
export const findSplashPictures = async (): Promise<Pictures | undefined> => {
  const silence = new Promise<undefined[]>((resolve) => setTimeout(resolve, PATIENCE, []));
  const [splash, logo] = await Promise.race([Promise.all([find(SPLASH_PATH), find(TALL_LOGO_PATH)]), silence]);
  return splash ? { splash, logo } : undefined;
};

/** The splash screen of a business's own app. Without an image it renders nothing. */
export function PEKSplash({ pictures }: { pictures: ReturnType<typeof findSplashPictures> }) {
  const [found, setFound] = useState<Pictures>();
  useEffect(() => {
    pictures.then(setFound);
  }, [pictures]);
  return found && <BrandedSplash {...found} />;
}

/** The splash image of the business. Its logo slides in. */
function BrandedSplash({ splash: picture, logo }: Pictures) {
  const [isVisible, setVisible] = useState(true);
  const [opacity] = useState(() => new Animated.Value(1));
  const [entrance] = useState(() => new Animated.Value(0));
  const splash = useRef<ReturnType<typeof splashController.setAlternativeSplash>>(null);

  // A layout effect runs before the app reports that it is ready. Otherwise the first screen would be visible before this
  // splash screen.
  useLayoutEffect(() => {
    if (!isVisible) return;
    const fadeOut = animate(opacity, { toValue: 0, duration: 300, useNativeDriver: true });
    const registered = splashController.setAlternativeSplash({
      showDurationInMS: 1000,
      hide: () => fadeOut.start(() => setVisible(false)),
    });
    splash.current = registered;
    return registered.cancel;
  }, [isVisible, opacity]);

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
      <Image
        source={{ uri: picture }}
        resizeMode="stretch"
        fadeDuration={0}
        onLoad={begin}
        onError={() => setVisible(false)}
        style={styles.picture}
      />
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
