import type { UnitsRecord } from '@/common/units/types';
import { HEALTH_DATA_UNIT, shortText, unitCaliper } from '@/common/units/units';
import { strings } from '@/core/strings/strings';
import { sevenSites } from '@/feature/progress/bodyStats/caliper';
import { COMPOSITION, GIRTHS } from '@/feature/progress/bodyStats/types';
import { fmsTests } from '@/feature/progress/fms/tests';
import type { FmsExerciseDef, FmsType } from '@/feature/progress/fms/types';
import type { Graph } from '@/feature/progress/graphs/types';
import { TITLE } from '@/feature/progress/healthSync/kinds';
import type { HealthDataType } from '@/feature/progress/healthSync/types';

const { caliper, measures } = strings.bodyStats;
const { graphView } = strings;

export type GraphMenuItem = {
  graph: Graph;
  /** The name of the measure. */
  text: string;
  description?: string;
  /** The kind of unit. Percentages have the same unit for all users. An index or a score has none. */
  unit?: 'unitWeight' | 'unitBodystats' | 'unitCaliper' | 'unitPressure' | '%';
  /** `whole` if all values are whole numbers, `sign` if they stand for positive and negative. */
  scale?: 'whole' | 'sign';
};
type Section = { data: GraphMenuItem[] };

const bodyStatsMenu: Section[] = [
  {
    data: [
      ...COMPOSITION.map(({ name, graph, unit }) => ({ graph: { type: graph }, text: measures[name], unit })),
      { graph: { type: 'bmi' }, text: graphView.massIndex },
      // The blood pressures that were measured together with other body stats. Daily readings are in the health data graphs.
      { graph: { type: 'bloodPressureSystolic' }, text: graphView.bloodPressure, unit: 'unitPressure' },
    ],
  },
  { data: GIRTHS.map((type) => ({ graph: { type }, text: measures[type], unit: 'unitBodystats' })) },
  { data: sevenSites.map((type) => ({ graph: { type }, text: graphView.fold(caliper[type]), unit: 'unitCaliper' })) },
];

const scales: Record<FmsExerciseDef['input'], Pick<GraphMenuItem, 'scale' | 'unit'>> = {
  int: { scale: 'whole' },
  pass: { scale: 'sign' },
  length: { unit: 'unitBodystats' },
};

/** Returns the graphs of a test: its final score, the score of each side if it has two, and those of its clearing test. */
const itemsOf = (
  { name, displayName, format, input, clearingExercise }: FmsExerciseDef,
  tab: FmsType,
): GraphMenuItem[] => {
  const shared = { description: strings.fms.types[tab], ...scales[input] };
  const sides = (['Left', 'Right'] as const).map((side) => ({
    ...shared,
    graph: { type: `${name}${side}` as const, tab },
    text: graphView.side(displayName, side),
  }));
  return [
    { ...shared, graph: { type: name, tab }, text: displayName },
    ...(format === 'double' ? sides : []),
    ...(clearingExercise ? itemsOf(clearingExercise, tab) : []),
  ];
};

const buildFmsSection = (tab: FmsType): Section => ({
  data: [
    {
      graph: { type: 'totalscore', tab },
      text: graphView.totalScore,
      description: strings.fms.types[tab],
      scale: 'whole',
    },
    ...fmsTests[tab].flatMap(({ data }) => data.flatMap((test) => itemsOf(test, tab))),
  ],
});
const fmsMenu = [buildFmsSection('full'), buildFmsSection('modified')];

/** Returns all graphs of the same group, in sections. */
export const graphMenuOf = ({ tab }: Graph) => (tab ? fmsMenu : bodyStatsMenu);

/** A menu item for data of phones and watches, which is shown on a graph screen of its own. */
type HealthMenuItem = { healthData: HealthDataType; text: string };
const healthMenu = {
  data: Object.entries(TITLE).map(([type, text]): HealthMenuItem => ({ healthData: type as HealthDataType, text })),
};

/** Returns the graphs that the menu offers on a graph's screen. */
export const dropDownMenuData = (graph: Graph): { data: (GraphMenuItem | HealthMenuItem)[] }[] =>
  graph.tab ? fmsMenu : [...bodyStatsMenu, healthMenu];

export const menuItemOf = (graph: Graph) =>
  graphMenuOf(graph)
    .flatMap(({ data }) => data)
    .find((item) => item.graph.type === graph.type && item.graph.tab === graph.tab);

/** Returns the unit of a graph's values. */
export const unitOf = (graph: Graph, units: UnitsRecord) => {
  const unit = menuItemOf(graph)?.unit;
  if (!unit || unit === '%') return unit;
  return { ...units, unitCaliper, unitPressure: HEALTH_DATA_UNIT.bloodPressure }[unit];
};
/** Returns the unit to request. Percentages and pressures are requested without it, because their unit is always the same. */
export const requestedUnitOf = (graph: Graph, units: UnitsRecord) => {
  const kind = menuItemOf(graph)?.unit;
  return kind === '%' || kind === 'unitPressure' ? undefined : unitOf(graph, units);
};
export const shownUnitOf = (graph: Graph, units: UnitsRecord) => shortText(unitOf(graph, units) ?? '');

/**
 * Returns the key of a graph in the store. The key contains the unit, so that values in different units are never mixed after a
 * change of units.
 */
export const graphKey = (userID: number, graph: Graph, units: UnitsRecord) =>
  [userID, graph.tab, graph.type, unitOf(graph, units)].join('_');
