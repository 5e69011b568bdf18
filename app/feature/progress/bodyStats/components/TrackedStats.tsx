import { Fragment } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { unitsShort } from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { BodyMassIndex } from '@/feature/progress/bodyStats/components/BodyMassIndex';
import { ImageStats } from '@/feature/progress/bodyStats/components/ImageStats';
import { RowDivider } from '@/feature/progress/bodyStats/components/RowDivider';
import { RowItem } from '@/feature/progress/bodyStats/components/RowItem';
import { bodyStatsImages } from '@/feature/progress/bodyStats/images';
import { bodyStatsSelectors } from '@/feature/progress/bodyStats/selectors';
import { type BodyStatEntry, COMPOSITION } from '@/feature/progress/bodyStats/types';
import type { BodyStatsGraphType } from '@/feature/progress/graphs/types';
import { getSyncSourceText } from '@/feature/progress/healthSync/getSyncSourceText';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { composition, girths, massIndex, measures: titles, syncedFrom, topText } = strings.bodyStats;

type Props = {
  entry: BodyStatEntry;
  /** Opens a value's graph. Without this callback the rows can't be pressed. */
  onOpenGraph?: (type: BodyStatsGraphType) => void;
};

/** Shows all values of one day's entry. */
export const TrackedStats = ({ entry: { bodyMeasures, from }, onOpenGraph }: Props) => {
  const { unitWeight, unitBodystats } = useAppSelector(unitsShort);
  const sex = useAppSelector(bodyStatsSelectors.sex);
  const source = getSyncSourceText(from);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {onOpenGraph && (
        <View style={styles.hint}>
          <Image source={bodyStatsImages.handIcon} style={styles.hand} />
          <AnimatedLabel style={styles.hintText}>{topText}</AnimatedLabel>
        </View>
      )}
      <ListSectionTitle text={composition} />
      {COMPOSITION.map(({ name, graph, unit }) => (
        <Fragment key={name}>
          <ListDivider offset={16} />
          <RowItem
            disableGraphs={!onOpenGraph}
            handlePress={() => onOpenGraph?.(graph)}
            title={titles[name]}
            unit={unit === '%' ? unit : unitWeight}
            value={bodyMeasures[name]}
          />
        </Fragment>
      ))}
      <RowDivider />
      <ListSectionTitle text={girths} />
      <ImageStats measures={bodyMeasures} onPress={onOpenGraph} sex={sex} unit={unitBodystats} />
      {bodyMeasures.bodyMassIndex !== undefined && (
        <>
          <ListSectionTitle text={massIndex} />
          <ListDivider />
          <ListTouchable
            disabled={!onOpenGraph}
            onPress={() => onOpenGraph?.('bmi')}
            testID={TEST_ID.BODY_STATS.BODY_MASS_INDEX}
          >
            <BodyMassIndex value={bodyMeasures.bodyMassIndex} />
          </ListTouchable>
        </>
      )}
      {!!source && <AnimatedLabel style={styles.source}>{syncedFrom(source)}</AnimatedLabel>}
    </ScrollView>
  );
};

const { gray3, lightBlue } = colorTable.colors;

const styles = StyleSheet.create({
  content: { ...column, paddingBottom: 32 },
  hint: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, paddingTop: 16 },
  hand: { width: 24, height: 24, tintColor: lightBlue },
  hintText: { fontSize: 15, color: gray3 },
  source: { padding: 16, fontSize: 14, textAlign: 'center', color: gray3 },
});
