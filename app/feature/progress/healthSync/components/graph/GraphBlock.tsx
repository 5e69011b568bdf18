import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { DateTabFilter } from '@/feature/progress/graphs/components/DateTabFilter';
import { HealthGraphView } from '@/feature/progress/graphs/components/HealthGraphView';
import { getHealthDataByGraphTypeAndEndDate, setGraphConfig } from '@/feature/progress/healthSync/actions';
import { SleepTimesChart } from '@/feature/progress/healthSync/components/graph/SleepTimesChart';
import type { useHealthGraph } from '@/feature/progress/healthSync/components/graph/useHealthGraph';
import { StepsSyncConnectButton } from '@/feature/progress/healthSync/components/StepsSyncConnectButton';
import {
  FILTER_OPTIONS,
  getNextStartEndDate,
  getPastStartEndDate,
  getStartEndTitle,
  getTodayStartEndDate,
} from '@/feature/progress/healthSync/graphWindows';
import { DESCRIPTION, TITLE } from '@/feature/progress/healthSync/kinds';
import { HEALTH_DATA_TYPE, type HealthDataType } from '@/feature/progress/healthSync/types';
import { DayNavigation } from '@/ui/calendar/dayStrip/DayNavigation';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { sleepTimes, totalSleepHours } = strings.graphView;

type Props = ReturnType<typeof useHealthGraph> & { type: HealthDataType };

/** The charts of health data for the selected days, with a description of the data. */
export const GraphBlock = ({ type, entries, graphData, additionalGraphData, settings }: Props) => {
  const dispatch = useDispatch();
  const {
    addons,
    duration,
    startDate = '',
    endDate = '',
    inProgress,
    hasFailed,
  } = useAppSelector(({ selectedGraph }) => selectedGraph);
  const { isTracked } = addons;
  const isSleep = type === HEALTH_DATA_TYPE.sleep;

  const show = (day: string) => dispatch(inPlace(getHealthDataByGraphTypeAndEndDate(type, day)));
  const retry = () => dispatch(getHealthDataByGraphTypeAndEndDate(type, endDate));
  const step = (window: { endDate: string }, event: string) => {
    show(window.endDate);
    dispatch(qlUsageThrowEvent(event, { type }));
  };
  const changeDuration = (months: number) => {
    dispatch(setGraphConfig({ type, duration: months, ...getTodayStartEndDate(months) }));
    show(getCurrentDate());
  };

  return (
    <View>
      <DateTabFilter
        disabled={!isTracked}
        handlePressDateFilter={changeDuration}
        options={FILTER_OPTIONS}
        selected={duration as (typeof FILTER_OPTIONS)[number]}
      />
      <View style={styles.navigation}>
        <DayNavigation
          disableInteractionLeft={!isTracked}
          disableInteractionRight={!isTracked}
          onBack={() => step(getPastStartEndDate(startDate, duration), EVENT_ACTION.GRAPH_NAV_TIMEFRAME_PREV)}
          onForward={() => step(getNextStartEndDate(endDate, duration), EVENT_ACTION.GRAPH_NAV_TIMEFRAME_NEXT)}
          onToday={() => show(getCurrentDate())}
          title={getStartEndTitle(startDate, endDate)}
        />
      </View>
      {isSleep && <ListSectionTitle text={totalSleepHours} />}
      <View style={styles.chart}>
        {hasFailed ? (
          <NullScreen onRetry={retry} size={NullScreen.Size.Medium} type={NullScreen.Type.Connection} />
        ) : (
          <HealthGraphView
            graphData={graphData}
            graphDataAdditional={additionalGraphData}
            graphType={type}
            inProgress={inProgress}
            settings={settings}
            title={TITLE[type]}
          />
        )}
        <FullScreenLoader inProgress={inProgress} />
      </View>
      {type === HEALTH_DATA_TYPE.step && <StepsSyncConnectButton />}
      {isSleep && entries.length > 0 && !hasFailed && (
        <>
          <ListSectionTitle text={sleepTimes} />
          <View style={styles.chart}>
            <SleepTimesChart entries={entries} settings={settings} startDate={startDate} />
            <FullScreenLoader inProgress={inProgress} />
          </View>
        </>
      )}
      <View style={styles.description}>
        <ListSectionTitle text={TITLE[type]} />
        <AnimatedLabel style={styles.text}>{DESCRIPTION[type]}</AnimatedLabel>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  navigation: { paddingLeft: 16, paddingRight: 8, paddingVertical: 4 },
  chart: { height: 288, paddingTop: 8, paddingRight: 8, paddingBottom: 8 },
  description: { paddingVertical: 16 },
  text: { paddingHorizontal: 16, fontSize: 13, lineHeight: 18, color: colorTable.colors.gray3 },
});
