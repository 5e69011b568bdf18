import type { ReactNode } from 'react';
import { ImageBackground, StatusBar, StyleSheet } from 'react-native';
import { useTheme } from '@/common/theme/theme';

/** Shows the edition's splash image over the whole screen. The standard edition has none and stays white. */
export function LoginBackground({ children }: { children: ReactNode }) {
  const { assets, backgroundColor, type } = useTheme();
  return (
    <ImageBackground
      imageStyle={styles.picture}
      resizeMode="cover"
      source={assets.splashScreenUrl}
      style={[styles.screen, { backgroundColor }]}
    >
      <StatusBar barStyle={type} />
      {children}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 }, picture: { width: '100%', height: '100%' } });
