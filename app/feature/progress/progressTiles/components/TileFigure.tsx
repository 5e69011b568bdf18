import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getHoursFromSeconds, getMinutesFromSeconds } from '@/common/dates/timeHelpers';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { HEALTH_DATA_TYPE } from '@/feature/progress/healthSync/types';
import type { TileData } from '@/feature/progress/progressTiles/types';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';
import { Cp, H2, H3 } from '@/ui/text/Typography';

const { hr, hrs, min } = strings.clientDashboard;
const { SLEEP, VALUE } = TEST_ID.MY_PROGRESS;

type Part = { value: ReactNode; unit: string; testID?: string };

const Slash = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  return allowTotalRedesign ? '/' : <AnimatedLabel style={styles.slash}>/</AnimatedLabel>;
};

/** A tile at least this wide has space for both values of a blood pressure and the unit. Most phones' tiles are narrower. */
const WIDE = 175;

type Props = { title: string } & Pick<Partial<TileData>, 'type' | 'value' | 'additionalValue' | 'unit'>;

const toParts = ({ title, type, value = 0, additionalValue = 0, unit = '' }: Props): Part[] => {
  if (type === HEALTH_DATA_TYPE.sleep) {
    const [hours, minutes] = [getHoursFromSeconds(value), getMinutesFromSeconds(value)];
    return [
      { value: hours, unit: hours === 1 ? hr : hrs, testID: getTestID(SLEEP.HOURS) },
      { value: minutes, unit: min, testID: getTestID(SLEEP.MINUTES) },
    ].filter((part) => part.value > 0);
  }
  // The lower value is 0 if only the upper one was entered.
  const isPressure = type === HEALTH_DATA_TYPE.bloodPressure && additionalValue > 0;
  const pressure = (
    <>
      {value}
      <Slash />
      {additionalValue}
    </>
  );
  return [{ value: isPressure ? pressure : value, unit, testID: getTestID(VALUE, title) }];
};

/** The latest value with its unit. Sleep has two units. */
export const TileFigure = ({ width, ...props }: Props & { width: number }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const Redesigned = props.type === HEALTH_DATA_TYPE.bloodPressure && width < WIDE ? H3 : H2;
  const [Value, Unit] = allowTotalRedesign ? [Redesigned, Cp] : [NumericLabel, AnimatedLabel];
  const [valueStyle, unitStyle] = allowTotalRedesign
    ? [styles.redesigned, styles.redesigned]
    : [styles.value, styles.unit];
  return (
    <View style={styles.row}>
      {toParts(props).map(({ value, unit, testID }) => (
        <View key={unit} style={styles.part}>
          <Value style={valueStyle} testID={testID}>
            {value}
          </Value>
          <Unit style={unitStyle}>{` ${unit}`}</Unit>
        </View>
      ))}
    </View>
  );
};

const { dark, gray, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6 },
  part: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  value: { fontSize: 24, lineHeight: 28, color: dark },
  unit: { fontSize: 13, color: gray3 },
  slash: { color: gray },
  redesigned: { color: colors.neutral[400] },
});
