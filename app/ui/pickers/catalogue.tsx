import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { IOSPicker } from '@/ui/pickers/IOSPicker';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const meals = Array.from({ length: 10 }, (_, i) => ({ value: i + 1, label: `${i + 1}` }));
const unit = { singular: 'meal', plural: 'meals' };
const servers = ['Production', 'Staging', 'Sandbox'].map((label) => ({ value: label.toLowerCase(), label }));

const ValuePicker = () => {
  const [count, setCount] = useState(3);
  const [server, setServer] = useState('staging');
  return (
    <View style={styles.column}>
      <PickerListWithHooks data={meals} defaultValue={count} onSave={setCount} touchable={false} unit={unit}>
        <LinkButton text={`${count} ${count === 1 ? unit.singular : unit.plural}`} />
      </PickerListWithHooks>
      <PickerListWithHooks data={servers} defaultValue={server} onSave={setServer}>
        <AnimatedLabel style={styles.text}>{`Server: ${server}`}</AnimatedLabel>
      </PickerListWithHooks>
      <PickerListWithHooks data={meals} disabled touchable={false}>
        <LinkButton disabled text="Disabled" />
      </PickerListWithHooks>
    </View>
  );
};

const WheelWithUnit = () => <IOSPicker data={meals} defaultValue={3} onChange={() => {}} unit={unit} />;

const styles = StyleSheet.create({ column: { gap: 16 }, text: { textAlign: 'center' } });

export const entries: CatalogueEntry[] = [
  { title: 'Value picker', Component: ValuePicker },
  { title: 'Wheel with a unit', Component: WheelWithUnit },
];
