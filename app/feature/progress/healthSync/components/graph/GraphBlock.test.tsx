import { screen } from '@testing-library/react-native';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { GraphBlock } from '@/feature/progress/healthSync/components/graph/GraphBlock';
import { useHealthGraph } from '@/feature/progress/healthSync/components/graph/useHealthGraph';
import { renderIn } from '@/ui/kit/testing/renderIn';

const Graph = () => <GraphBlock {...useHealthGraph('restingHeartRate')} type="restingHeartRate" />;

test.each([false, true])('a failed load shows a message although some days are loaded: %s', (hasFailed) => {
  const window = { duration: 3, startDate: '2026-03-01', endDate: '2026-05-31' };
  const dataByDate = { '2026-05-02': { data: { restingHeartRate: 60 } } };
  const selectedGraph = { ...window, dataByDate, addons: { isTracked: true }, inProgress: false, hasFailed };
  renderIn(<Graph />, { slices: { selectedGraph: selectedGraph as unknown as RootState['selectedGraph'] } });
  expect(screen.queryByText(strings.nullScreen.connection.title) !== null).toBe(hasFailed);
});
