import { StatusBar, type StatusBarStyle, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/common/theme/theme';
import { getAppBarColor } from '@/ui/navbar/themeColorGetters';

type Props = { translucent?: boolean; barStyle?: StatusBarStyle };

/** The status bar of a screen without a header. The app is drawn behind the status bar, so a view gives the bar its colour. */
export const TransparentStatusBar = ({ translucent, barStyle = 'default' }: Props) => {
  const backgroundColor = getAppBarColor(useTheme());
  const { top } = useSafeAreaInsets();
  return (
    <>
      <StatusBar animated barStyle={barStyle} />
      {!translucent && <View style={[styles.ground, { height: top, backgroundColor }]} />}
    </>
  );
};

const styles = StyleSheet.create({ ground: { position: 'absolute', top: 0, right: 0, left: 0 } });
