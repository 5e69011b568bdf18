import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { PerformanceMetricsView } from '@/core/performanceMetrics/PerformanceMetricsView';
import { PERFORMANCE_METRIC_DESTINATIONS } from '@/core/performanceMetrics/types';
import { HomeList } from '@/feature/home/clientHome/components/HomeList';
import type { HomeSection } from '@/feature/home/clientHome/types';

/** The home screen of a client in the classic look. A trainer sees it in a client's session too. */
export const Dash = ({ sections }: { sections: readonly HomeSection[] }) => (
  <PerformanceMetricsView componentName={PERFORMANCE_METRIC_DESTINATIONS.dashboard}>
    <View style={styles.screen}>
      <HomeList sections={sections} />
    </View>
  </PerformanceMetricsView>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });
