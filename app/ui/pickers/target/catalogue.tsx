import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DEFAULT_UNITS } from '@/common/units/units';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { TargetTypes } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { CardioTarget } from '@/ui/pickers/target/CardioTarget';
import { IntervalPicker } from '@/ui/pickers/target/IntervalPicker';
import { SetPicker } from '@/ui/pickers/target/SetPicker';
import { TextTarget } from '@/ui/pickers/target/TextTarget';
import { P } from '@/ui/text/Typography';

type Picker = { visible: boolean; onApply: (picked: object) => void; onClose: () => void };

/** Returns a component that opens a picker and shows the result. */
const opening = (draw: (picker: Picker) => ReactNode) => () => {
  const [visible, setVisible] = useState(false);
  const [picked, setPicked] = useState<object>();
  const onApply = (next: object) => {
    setPicked(next);
    setVisible(false);
  };
  return (
    <View style={styles.entry}>
      <LinkButton onPress={() => setVisible(true)} text="Open the picker" />
      <P>{picked ? JSON.stringify(picked) : 'Nothing picked'}</P>
      {draw({ visible, onApply, onClose: () => setVisible(false) })}
    </View>
  );
};

const instructions = 'Stand tall, hold the bar with both hands and keep your back straight while you go down.';

const styles = StyleSheet.create({ entry: { alignItems: 'flex-start', gap: 8, paddingHorizontal: 16 } });

const { cycling, general, rowing, running } = CardioTypes;

export const entries: CatalogueEntry[] = [
  {
    title: 'The target of a run that was to be 5 km, for a trainer',
    Component: opening((picker) => (
      <CardioTarget
        {...picker}
        exerciseID={running}
        isTrainer
        targetDetail={{ type: TargetTypes.DISTANCE_TYPE, distance: 5, distanceUnit: 'km' }}
        title={strings.cardio.targetTitle}
        units={DEFAULT_UNITS}
      />
    )),
  },
  {
    title: 'Of a rower',
    Component: opening((picker) => <CardioTarget {...picker} exerciseID={rowing} units={DEFAULT_UNITS} />),
  },
  {
    title: 'Of a day that has passed',
    Component: opening((picker) => (
      <CardioTarget {...picker} exerciseID={general} isScheduledPast units={DEFAULT_UNITS} />
    )),
  },
  {
    title: 'Within an interval workout',
    Component: opening((picker) => <CardioTarget {...picker} exerciseID={cycling} isInterval units={DEFAULT_UNITS} />),
  },
  { title: 'Sets', Component: opening((picker) => <SetPicker {...picker} />) },
  { title: 'Rounds', Component: opening((picker) => <SetPicker {...picker} type="round" value={30} />) },
  { title: 'The time of an interval', Component: opening((picker) => <IntervalPicker {...picker} />) },
  { title: 'The rest after a set', Component: opening((picker) => <IntervalPicker {...picker} rest />) },
  {
    title: 'A target in words',
    Component: opening((picker) => <TextTarget {...picker} instructions={instructions} text="12 reps" />),
  },
];
