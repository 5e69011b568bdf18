/*
 * Reads the connectivity from the store and draws an icon with a text across the top of its
 * parent, or nothing while connected. The strip is positioned absolutely, so the content below
 * doesn't move when it appears.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { useAppSelector } from '@/core/store/select';
import { noInternetConnectionImages } from '@/ui/banners/noInternet/images';
import { AlertLabel } from '@/ui/text/AlertLabel';

/** A strip at the top of the screen, shown while the device is offline. */
export const NoInternetConnection = () => {
  const isConnected = useAppSelector(getConnectivityInfo);
  // Any falsy value shows the strip, so the selector must return something truthy before the first
  // report.
  if (isConnected) return null;
  return (
    <View style={styles.strip}>
      <Image source={noInternetConnectionImages.icNoInternetConnection} />
      <AlertLabel style={styles.text}>No internet connection</AlertLabel>
    </View>
  );
};

const { noInternetConnectionBk, white } = colorTable.colors;

/**
 * Without `pointerEvents: 'none'` the strip would take touches meant for controls beneath it.
 */
const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 30,
    backgroundColor: noInternetConnectionBk,
    pointerEvents: 'none',
  },
  text: { marginLeft: 5, color: white, fontSize: 14 },
});
