/*
 * Shows selectable rows, the bare controls, the buttons of file rows and upload progress with
 * sample data, for the component catalogue. The controls draw the `selected` or `progress` they
 * are given and report presses through `onPress`, so each demo that reacts to a press holds the
 * state itself and passes it back down. `entries` at the end is the only export.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { Icon } from '@/ui/images/icon/Icon';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListDividerReimagine } from '@/ui/list/reimagine/ListDividerReimagine';
import { CheckBox } from '@/ui/list/selectable/CheckBox';
import { ListRightButton } from '@/ui/list/selectable/ListRightButton';
import { ProgressWithCancel } from '@/ui/list/selectable/ProgressWithCancel';
import { RadioButton } from '@/ui/list/selectable/RadioButton';
import { SelectableItem } from '@/ui/list/selectable/SelectableItem';
import { XolSelectableItem } from '@/ui/list/selectable/XolSelectableItem';

const orders = ['Newest first', 'Most popular', 'Shortest first'];

const OneOfMany = () => {
  // One string is enough, because only one option can be selected. A press on the selected option
  // sets the same text again and changes nothing.
  const [order, setOrder] = useState(orders[0]);
  return (
    <View>
      {orders.map((text) => (
        <SelectableItem key={text} onPress={() => setOrder(text)} selected={order === text} singleSelect text={text} />
      ))}
    </View>
  );
};

/**
 * Each key is the text of an option, and its value is the secondary text. The rows appear in the
 * order written here.
 */
const equipment = { Dumbbells: '12', Kettlebell: '4', 'No equipment': '31' };

const Several = () => {
  const [chosen, setChosen] = useState(['Kettlebell']);
  // Builds a new array in both cases, because React skips an update that gets the same array back.
  // From the initial state, a press on "Kettlebell" gives an empty list, and a press on
  // "Dumbbells" gives both names.
  const toggle = (text: string) =>
    setChosen(chosen.includes(text) ? chosen.filter((other) => other !== text) : [...chosen, text]);
  return (
    <View>
      {Object.entries(equipment).map(([text, count]) => (
        <View key={text}>
          <SelectableItem
            icon={<Icon icon={icons.fadDumbbell} style={{ marginRight: 12 }} />}
            onPress={() => toggle(text)}
            secondaryText={count}
            selected={chosen.includes(text)}
            text={text}
          />
          <ListDivider offset={16} />
        </View>
      ))}
      <SelectableItem disabled onPress={() => {}} text="Disabled" />
    </View>
  );
};

/**
 * No `unselectedIcon` is passed, so among the three times only the chosen one has a mark. The last
 * row shows a disabled option that is selected as well.
 */
const Branded = () => {
  const [time, setTime] = useState('1 hour before');
  return (
    <View style={styles.branded}>
      {['At the time', '1 hour before', '1 day before'].map((text) => (
        <View key={text}>
          <XolSelectableItem
            onPress={() => setTime(text)}
            selected={time === text}
            size={ListItem.Size.Settings}
            text={text}
          />
          <ListDividerReimagine offset={16} />
        </View>
      ))}
      <XolSelectableItem disabled selected size={ListItem.Size.Settings} text="Disabled" />
    </View>
  );
};

const Controls = () => {
  // One flag drives all four controls. The second of each pair shows the opposite of the first, so
  // a press on any of them flips them all.
  const [isOn, setOn] = useState(true);
  return (
    <View style={styles.row}>
      <RadioButton onPress={() => setOn(!isOn)} selected={isOn} />
      <RadioButton onPress={() => setOn(!isOn)} selected={!isOn} />
      <CheckBox onPress={() => setOn(!isOn)} selected={isOn} />
      <CheckBox onPress={() => setOn(!isOn)} selected={!isOn} />
    </View>
  );
};

/**
 * Goes through the values of `ListRightButton.Type`, so a new type appears here by itself.
 * `progress` is in percent and matters only to the type that draws a ring.
 */
const Files = () => (
  <View>
    {Object.values(ListRightButton.Type).map((type) => (
      <View key={type}>
        <View style={styles.file}>
          <View style={styles.name}>
            <ListTitle>{`Training plan, ${type}.pdf`}</ListTitle>
          </View>
          <ListRightButton buttonType={type} onPress={() => {}} progress={50} />
        </View>
        <ListDivider offset={16} />
      </View>
    ))}
  </View>
);

const Progress = () => {
  const [progress, setProgress] = useState(0.6);
  useEffect(() => {
    // Each new value runs the effect again, which plans one step of 0.05 after 400 ms. From 0.6
    // the rings are full after about eight steps, or a little over three seconds. No timer is set
    // from 1 on, so they stay full until a press sets the progress back to 0.
    if (progress >= 1) return;
    const timer = setTimeout(() => setProgress(progress + 0.05), 400);
    // Drops the planned step when the progress changes or the demo goes away. Without this, a
    // timer set before a press on cancel would still fire and put the old progress back, one step
    // further.
    return () => clearTimeout(timer);
  }, [progress]);
  return (
    <View style={styles.row}>
      <ProgressWithCancel onPress={() => setProgress(0)} progress={progress} />
      <ProgressWithCancel large onPress={() => setProgress(0)} progress={progress} />
    </View>
  );
};

/**
 * The file row's height of 68 centres its button, whose box has a margin of 19 above it and is 30
 * high, which leaves 19 below.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  file: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    height: 68,
    paddingHorizontal: 16,
  },
  name: { justifyContent: 'center' },
  branded: { backgroundColor: colorTable.colors.settingsBackgroundReimagine },
});

export const entries: CatalogueEntry[] = [
  { title: 'One option', Component: OneOfMany },
  { title: 'Several options', Component: Several },
  { title: 'Club-branded options', Component: Branded },
  { title: 'Controls', Component: Controls },
  { title: 'Right ends of file rows', Component: Files },
  { title: 'Upload progress', Component: Progress },
];
