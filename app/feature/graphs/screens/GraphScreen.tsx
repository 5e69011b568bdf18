import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween, getCurrentDate } from '@/common/dates/timeHelpers';
import { calculateYAxisInterval, generateXAxisLabel, getYAxisMaxMin } from '@/common/graphs/axes';
import { getStartEndDateByNumberOfMonth } from '@/common/graphs/windows';
import { setParams } from '@/common/navigation/actions';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import { type ScreenProps, TRANSITION_TYPES } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { checkDateForBodystats, openBodyStats } from '@/feature/bodyStats/actions';
import { openFMS } from '@/feature/fms/actions';
import { getGraphData } from '@/feature/graphs/actions';
import { DateList } from '@/feature/graphs/components/DateList';
import { DateTabFilter } from '@/feature/graphs/components/DateTabFilter';
import { graphKey, graphMenuOf, menuItemOf, shownUnitOf } from '@/feature/graphs/menus';
import { toPoints } from '@/feature/graphs/points';
import type { GraphDuration, GraphEntry } from '@/feature/graphs/types';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_GRAPH } from '@/ui/guide/types/names';
import { HeaderDropdownTitle } from '@/ui/headerDropdown/HeaderDropdownTitle';
import { LineChart } from '@/ui/lineChart/LineChart';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { isTablet } from '@/ui/screen/device';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { graphNullText, graphNullTitle, leanBodyMassText, leanBodyMassTitle } = strings.graphView;

const events: Record<GraphDuration, string> = {
  3: EVENT_ACTION.GRAPH_NAV_TIMEFRAME_3M,
  6: EVENT_ACTION.GRAPH_NAV_TIMEFRAME_6M,
  12: EVENT_ACTION.GRAPH_NAV_TIMEFRAME_1Y,
  24: EVENT_ACTION.GRAPH_NAV_TIMEFRAME_2Y,
  36: EVENT_ACTION.GRAPH_NAV_TIMEFRAME_3Y,
};
const durations: GraphDuration[] = [3, 6, 12, 24, 36];
const nothing: GraphEntry[] = [];
const toSign = (value: number) => ({ 0: '-', 1: '+' })[value] ?? '';

/** How a measure has changed. */
export function GraphScreen({ route: { params } }: ScreenProps<'Graphs'>) {
  const { graph } = params;
  const dispatch = useDispatch();
  const [duration, setDuration] = useState<GraphDuration>(3);
  const userID = useAppSelector(User.getClientContext);
  const units = useAppSelector(Units.units);
  const loaded = useAppSelector(({ graphs }) => graphs.data[graphKey(userID, graph, units)]) ?? nothing;
  const inProgress = useAppSelector(({ graphs }) => graphs.inProgress);

  // Also whenever the user comes back from an entry, which may have changed.
  useFocusEffect(
    useCallback(() => {
      dispatch(getGraphData({ graph, duration }));
      showGuide({ name: GUIDE_GRAPH });
    }, [dispatch, graph, duration]),
  );

  const { startDate, endDate } = getStartEndDateByNumberOfMonth(getCurrentDate(), duration);
  // A few lie before the chart's first day, so that its line comes in from there.
  const since = getAPIFormattedDate(dayjs().subtract(duration, 'month'));
  const entries = loaded.filter(({ date }) => date >= since);
  const unit = shownUnitOf(graph, units);
  const { text: title = '', scale } = menuItemOf(graph) ?? {};
  const format = scale === 'passed' ? toSign : String;
  const points = toPoints(entries, startDate, unit, format);

  const changeDuration = (months: GraphDuration) => {
    setDuration(months);
    dispatch(qlUsageThrowEvent(events[months], { type: graph.type }));
  };
  const open = (id: number | string) => {
    const date = entries.find((entry) => entry.id === id)?.date;
    if (!date) return;
    const opening = { transitionType: TRANSITION_TYPES.SLIDE_HORIZONTAL, isNavigatedFromGraph: true };
    dispatch(graph.tab ? openFMS(id, date, opening) : openBodyStats(id, date, { ...opening, userID }));
  };
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: (
            <HeaderDropdownTitle
              alignCenter
              data={graphMenuOf(graph)}
              onPress={(item) => dispatch(setParams(RouteNames.Graphs, { graph: item.graph }))}
              title={title}
            />
          ),
          headerTitleReplaceable: false,
          headerLeft: <CloseButton />,
          headerRight: !graph.tab && (
            <PrimaryText
              disabled={inProgress}
              onPress={() => dispatch(checkDateForBodystats(getCurrentDate()))}
              text={strings.navbar.add}
            />
          ),
        })}
      />
      <DateTabFilter handlePressDateFilter={changeDuration} options={durations} selected={duration} />
      <View style={styles.chart}>
        {points.length > 0 && (
          <LineChart
            accessibilityLabel={title}
            formatValue={scale === 'passed' ? toSign : undefined}
            days={{ min: 1, max: daysBetween(startDate, endDate) + 1 }}
            onMarkerPress={({ id }) => open(id)}
            points={points}
            values={getYAxisMaxMin(points)}
            xAxisLabels={generateXAxisLabel(startDate, endDate, isTablet())}
            yAxisInterval={scale ? 1 : calculateYAxisInterval(points)}
          />
        )}
        {!points.length && !inProgress && (
          <NullScreen
            size={NullScreen.Size.Medium}
            text={graphNullText}
            title={graphNullTitle}
            type={NullScreen.Type.NutritionGraph}
          />
        )}
      </View>
      {graph.type === 'leanbodymass' && (
        <View style={styles.description}>
          <AnimatedLabel style={styles.descriptionTitle}>{leanBodyMassTitle}</AnimatedLabel>
          <AnimatedLabel style={styles.text}>{leanBodyMassText}</AnimatedLabel>
        </View>
      )}
      <DateList format={format} entries={entries} onOpen={({ id }) => open(id)} unit={unit} />
    </View>
  );
}

const { dark, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  chart: { height: '43%', paddingTop: 8, paddingRight: 8 },
  description: { gap: 4, padding: 16 },
  descriptionTitle: { fontSize: 13, fontWeight: 'bold', color: dark },
  text: { fontSize: 13, lineHeight: 18, color: gray3 },
});
