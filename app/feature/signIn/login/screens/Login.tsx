import { StatusBar, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { PerformanceMetricsView } from '@/core/performanceMetrics/PerformanceMetricsView';
import { PERFORMANCE_METRIC_DESTINATIONS } from '@/core/performanceMetrics/types';
import { LoginWrapper } from '@/feature/signIn/login/components/LoginWrapper';

export const Login = () => (
  <PerformanceMetricsView componentName={PERFORMANCE_METRIC_DESTINATIONS.login}>
    <View style={styles.screen}>
      <StatusBar barStyle="dark-content" />
      <LoginWrapper />
    </View>
  </PerformanceMetricsView>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
