import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Bar } from '@/feature/community/challenges/components/leaderboard/Bar';

const PLACES = [1, 2, 3, 4] as const;

/**
 * Draws a bar for each of the first four places of a leaderboard. The first place is on the right, and the fourth bar is partly
 * cut off.
 */
export const BarGraph = ({ challenge }: { challenge: number }) => {
  const { graph } = useTheme();
  const { width } = useWindowDimensions();
  return (
    <View style={[styles.band, { width, backgroundColor: graph.data.line.color ?? colorTable.colors.blue2 }]}>
      <LinearGradient colors={['rgba(255, 255, 255, 0.9)', 'white']} style={StyleSheet.absoluteFill} />
      {PLACES.map((place) => (
        <Bar challenge={challenge} key={place} level={place} width={width / 3 - 5} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  // The row of bars is as wide as the window. On wide screens the list around it is narrower, so the row is centred.
  band: { height: 350, alignSelf: 'center', flexDirection: 'row-reverse', alignItems: 'flex-end', overflow: 'hidden' },
});
