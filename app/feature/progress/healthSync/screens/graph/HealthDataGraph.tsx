/*
 * Draws one type of health data, picked in the store, as a graph with its days listed below in
 * sections. HealthDataGraph reads the type from selectedGraph and hands it to Graph, where a
 * single useHealthGraph call feeds both the block above the list and the entries that toSections
 * groups. Calories are the special case: their rows carry a second, active value and their section
 * header names the columns. While no type is set, the graph and the add button are left out.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openBodystatsGraphByType } from '@/feature/progress/graphs/actions';
import { DateListItem } from '@/feature/progress/graphs/components/DateListItem';
import { GraphHeader } from '@/feature/progress/graphs/components/GraphHeader';
import { formatEntry, toSections } from '@/feature/progress/graphs/points';
import type { BodyStatsGraphType } from '@/feature/progress/graphs/types';
import { GraphBlock } from '@/feature/progress/healthSync/components/graph/GraphBlock';
import { useHealthGraph } from '@/feature/progress/healthSync/components/graph/useHealthGraph';
import { isAddableHealthDataType, TITLE } from '@/feature/progress/healthSync/kinds';
import { HEALTH_DATA_TYPE, type HealthDataType } from '@/feature/progress/healthSync/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { SectionList } from '@/ui/screen/SectionList';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { active, total } = strings.graphView;

/**
 * The headings run month, total, active. In a style array the later entry wins, so the active
 * heading keeps the look of column and just gains a width.
 */
const CaloriesHead = ({ month }: { month: string }) => (
  <>
    <View style={styles.head}>
      <AnimatedLabel style={styles.month}>{month}</AnimatedLabel>
      <AnimatedLabel style={styles.column}>{total}</AnimatedLabel>
      <AnimatedLabel style={[styles.column, styles.active]}>{active}</AnimatedLabel>
    </View>
    <ListDivider />
  </>
);

const Graph = ({ type }: { type: HealthDataType }) => {
  // The whole result is spread into GraphBlock, so a field added to the hook also reaches that
  // component as a prop. The type prop stands after the spread and would win over a field of the
  // same name.
  const graph = useHealthGraph(type);
  // Chooses the section header and the second value of the rows together, so that headings and
  // values match. A calorie day without activeEnergy passes 0, while a day of another type passes
  // undefined.
  const isCalories = type === HEALTH_DATA_TYPE.calorieOut;
  return (
    <SectionList
      ItemSeparatorComponent={ListDivider}
      keyExtractor={({ id }) => `healthDataGraphItem_${id}`}
      ListHeaderComponent={<GraphBlock {...graph} type={type} />}
      renderItem={({ item }) => (
        <DateListItem
          activeEnergy={isCalories ? (item.activeEnergy ?? 0) : undefined}
          date={item.dateFormated}
          unit={graph.unit}
          value={formatEntry(item, false)}
        />
      )}
      renderSectionHeader={({ section: { title } }) =>
        isCalories ? <CaloriesHead month={title} /> : <ListSection title={title} />
      }
      sections={toSections(graph.entries)}
      stickySectionHeadersEnabled={false}
    />
  );
};

/** The graph of one type of health data, with a list of the days. */
export const HealthDataGraph = () => {
  const dispatch = useDispatch();
  // Can be unset, which is why each use below checks it first. It is also the key of Graph:
  // switching the type mounts a new Graph, so state kept by its hooks doesn't carry over from the
  // previous type.
  const type = useAppSelector(({ selectedGraph }) => selectedGraph.type);
  // Stays undefined without a type, or for one that isAddableHealthDataType rejects, and the
  // header then gets no button.
  const add =
    type && isAddableHealthDataType(type)
      ? () =>
          dispatch(
            navigateTo(RouteNames.AddHealthData, { type, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
          )
      : undefined;
  return (
    <View style={styles.screen}>
      <GraphHeader
        graph={{ type: 'bodyweight' }}
        headerRight={add && <PrimaryText onPress={add} text={strings.navbar.add} />}
        openGraph={({ type: other }) => openBodystatsGraphByType(other as BodyStatsGraphType)}
        title={type && TITLE[type]}
      />
      {type && <Graph key={type} type={type} />}
    </View>
  );
};

const { dark, gray3, white } = colorTable.colors;

/**
 * The components above can use these styles because they read them at render time, after the
 * module has loaded. Reading styles at module level further up would throw.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  head: { flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: 16, paddingTop: 16, paddingBottom: 8 },
  month: { flex: 1, fontSize: 17, fontWeight: 'bold', color: dark },
  column: { fontSize: 12, textAlign: 'right', color: gray3 },
  /** The width of the second value in a row. */
  active: { width: 100 },
});
