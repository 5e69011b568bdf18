import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import type { ActionSheetOption } from '@/ui/sheets/action/types';
import { P } from '@/ui/text/Typography';

const Menus = () => {
  const show = useActionSheet();
  const [chosen, setChosen] = useState<string[]>([]);
  const add = (option: string) => () => setChosen((all) => [...all, option]);
  const cancel: ActionSheetOption = { option: strings.moreMenu.cancel, action: add('cancelled') };

  const repeat = buildActionSheet(
    [{ option: 'Never', action: add('never') }, { option: 'Every week', action: add('weekly') }, cancel],
    show,
    'How often does the workout repeat?',
    'Never',
  );
  const workout = buildActionSheet(
    [
      { option: 'Mark as complete', action: add('complete'), leftIcon: [buttonIcons.checkmark] },
      { option: 'Repeat', action: repeat, leftIcon: [buttonIcons.reload], rightIcon: [buttonIcons.calendar] },
      { option: 'Share with client', disable: true, leftIcon: [buttonIcons.upArrow] },
      { option: strings.moreMenu.delete, action: add('deleted'), leftIcon: [buttonIcons.delete] },
      cancel,
    ],
    show,
  );
  const durations = buildActionSheet(
    [
      ...Array.from({ length: 24 }, (_, index) => ({ option: `${(index + 1) * 5} minutes`, action: add(`${index}`) })),
      cancel,
    ],
    show,
    'Duration',
    '90 minutes',
  );
  return (
    <View style={styles.menus}>
      <LinkButton onPress={workout} text="Workout menu" />
      <LinkButton onPress={repeat} text="Menu with a title" />
      <LinkButton onPress={durations} text="Long menu" />
      <P testID="chosen">{`Chosen: ${chosen.join(', ') || 'nothing'}`}</P>
    </View>
  );
};

const styles = StyleSheet.create({ menus: { alignItems: 'flex-start', gap: 16, paddingHorizontal: 16 } });

export const entries: CatalogueEntry[] = [{ title: 'Option menus', Component: Menus }];
