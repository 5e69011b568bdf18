import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import * as Units from '@/common/units/units';
import { buildStatRows } from '@/common/workouts/cardioStatRows';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { Stat } from '@/feature/training/cardio/components/Stat';
import type { DailyCardio } from '@/feature/training/cardio/types';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { ListDivider } from '@/ui/list/ListDivider';

type Props = { entry: DailyCardio; onEnter: () => void };

/** The results of a completed activity, or a button to enter them. */
export const Results = ({ entry, onEnter }: Props) => {
  const units = useAppSelector(Units.units);
  const rows = buildStatRows(entry, units);
  if (!rows.length) return <StyledButton onPress={onEnter} text={strings.moreMenu.enterStats} />;
  return (
    <View style={styles.rows}>
      {rows.map((row, index) => (
        <Fragment key={row.title}>
          {index > 0 && <ListDivider />}
          <Stat {...row} />
        </Fragment>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ rows: { alignSelf: 'stretch' } });
