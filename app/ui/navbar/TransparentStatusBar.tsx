import { StatusBar, type StatusBarStyle, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/common/theme/theme';
import { getAppBarColor } from '@/ui/navbar/themeColorGetters';

type Props = { translucent?: boolean; barStyle?: StatusBarStyle };

/** For a screen without a header. The app lies under the status bar, so what colours the bar is a view of the app's. */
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
