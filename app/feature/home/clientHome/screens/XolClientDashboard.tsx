import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import { PerformanceMetricsView } from '@/core/performanceMetrics/PerformanceMetricsView';
import { PERFORMANCE_METRIC_DESTINATIONS } from '@/core/performanceMetrics/types';
import { Greeting } from '@/feature/home/clientHome/components/Greeting';
import { HomeList } from '@/feature/home/clientHome/components/HomeList';
import type { HomeSection } from '@/feature/home/clientHome/types';
import { getAppBarColor } from '@/ui/navbar/themeColorGetters';

/** The home screen of a client in the redesigned look. */
export const XolClientDashboard = ({ sections }: { sections: readonly HomeSection[] }) => {
  const backgroundColor = getAppBarColor(useTheme());
  return (
    <PerformanceMetricsView componentName={PERFORMANCE_METRIC_DESTINATIONS.xolDashboard}>
      <View style={styles.screen}>
        <View style={[styles.top, { backgroundColor }]} />
        <HomeList sections={sections} top={<Greeting />} />
      </View>
    </PerformanceMetricsView>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  // The background that appears above the content when the user pulls it down.
  top: { position: 'absolute', top: 0, right: 0, left: 0, height: 300 },
});
