import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { monthsAgo } from '@/common/graphs/windows';
import { setParams } from '@/common/navigation/actions';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import { type ScreenProps, TRANSITION_TYPES } from '@/common/navigation/types';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { checkDateForBodystats, openBodyStats } from '@/feature/progress/bodyStats/actions';
import { openFMS } from '@/feature/progress/fms/actions';
import { GoalTile } from '@/feature/progress/goals/components/tile/GoalTile';
import { getTileData } from '@/feature/progress/goals/goalHelpers';
import { findWeightGoal } from '@/feature/progress/goals/selectors';
import { getGraphData } from '@/feature/progress/graphs/actions';
import { DateList } from '@/feature/progress/graphs/components/DateList';
import { DateTabFilter } from '@/feature/progress/graphs/components/DateTabFilter';
import { EmptyGraph } from '@/feature/progress/graphs/components/EmptyGraph';
import { GraphChart } from '@/feature/progress/graphs/components/GraphChart';
import { GraphHeader } from '@/feature/progress/graphs/components/GraphHeader';
import { graphKey, menuItemOf, shownUnitOf } from '@/feature/progress/graphs/menus';
import { formatEntry } from '@/feature/progress/graphs/points';
import { FIRST_DURATION, type GraphDuration, type GraphEntry } from '@/feature/progress/graphs/types';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_GRAPH } from '@/ui/guide/types/names';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { leanBodyMassText, leanBodyMassTitle } = strings.graphView;

const events: Record<GraphDuration, string> = {
  3: EVENT_ACTION.GRAPH_NAV_TIMEFRAME_3M,
  6: EVENT_ACTION.GRAPH_NAV_TIMEFRAME_6M,
  12: EVENT_ACTION.GRAPH_NAV_TIMEFRAME_1Y,
  24: EVENT_ACTION.GRAPH_NAV_TIMEFRAME_2Y,
  36: EVENT_ACTION.GRAPH_NAV_TIMEFRAME_3Y,
};
const durations: GraphDuration[] = [3, 6, 12, 24, 36];
const nothing: GraphEntry[] = [];

/** The graph of a measure, with a list of its entries. */
export function GraphScreen({ route: { params } }: ScreenProps<'Graphs'>) {
  const { graph, duration = FIRST_DURATION } = params;
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const units = useAppSelector(Units.units);
  const loaded = useAppSelector(({ graphs }) => graphs.data[graphKey(userID, graph, units)]);
  const weightGoal = useAppSelector((state) =>
    graph.type === 'bodyweight' ? findWeightGoal(state, userID) : undefined,
  );
  const inProgress = useAppSelector(({ graphs }) => graphs.inProgress);

  // Reload the graph also when the user returns to the app, or returns from an entry, which may have changed.
  const ask = useCallback(() => getGraphData({ graph, duration }), [graph, duration]);
  const { load } = useLoadInFront(ask, userID);
  useFocusEffect(useCallback(() => showGuide({ name: GUIDE_GRAPH }), []));

  // `since` is before the chart's first day, so that the line begins at the chart's edge.
  const since = monthsAgo(duration);
  const entries = (loaded ?? nothing).filter(({ date }) => date >= since);
  const unit = shownUnitOf(graph, units);
  const item = menuItemOf(graph);

  const changeDuration = (months: GraphDuration) => {
    dispatch(setParams(RouteNames.Graphs, { ...params, duration: months }));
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
      <GraphHeader
        graph={graph}
        headerRight={
          // Hide the "Add" button for blood pressures, because the form for body stats has no field for them.
          !graph.tab &&
          graph.type !== 'bloodPressureSystolic' && (
            <PrimaryText
              disabled={inProgress}
              onPress={() => dispatch(checkDateForBodystats(getCurrentDate()))}
              text={strings.navbar.add}
            />
          )
        }
        openGraph={(next) => setParams(RouteNames.Graphs, { ...params, graph: next })}
        title={item?.text}
      />
      <DateTabFilter handlePressDateFilter={changeDuration} options={durations} selected={duration} />
      {weightGoal && (
        <View style={column}>
          <GoalTile disabled goal={getTileData([weightGoal], units.unitWeight)[0]} noBackground />
        </View>
      )}
      <View style={styles.chart}>
        {item && entries.length > 0 && (
          <GraphChart
            duration={duration}
            entries={entries}
            item={item}
            onMarkerPress={({ id }) => open(id)}
            unit={unit}
            weightGoal={weightGoal?.weightGoal}
          />
        )}
        {loaded && !entries.length && !inProgress && <EmptyGraph />}
        {!loaded && !inProgress && (
          <NullScreen onRetry={load} size={NullScreen.Size.Medium} type={NullScreen.Type.Connection} />
        )}
      </View>
      <DateList
        entries={entries}
        format={(entry) => formatEntry(entry, item?.scale === 'sign')}
        head={
          graph.type === 'leanbodymass' ? (
            <View style={styles.description}>
              <AnimatedLabel style={styles.descriptionTitle}>{leanBodyMassTitle}</AnimatedLabel>
              <AnimatedLabel style={styles.text}>{leanBodyMassText}</AnimatedLabel>
            </View>
          ) : undefined
        }
        onOpen={({ id }) => open(id)}
        unit={unit}
      />
    </View>
  );
}

const { dark, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  chart: { ...column, height: '43%', paddingTop: 8, paddingRight: 8 },
  description: { ...column, gap: 4, padding: 16 },
  descriptionTitle: { fontSize: 13, fontWeight: 'bold', color: dark },
  text: { fontSize: 13, lineHeight: 18, color: gray3 },
});
