/*
 * Shows both looks of the settings list with the same sample data, as entries of a catalogue.
 * `useSections` builds the sections and holds the state of the one working switch. Moving that
 * switch renders the example again with new sections, which brings the new value back to the row.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { icons } from '@/common/theme/icons';
import { buttonIcons } from '@/ui/buttons/images';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { SettingsListReimagine } from '@/ui/settings/reimagine/SettingsListReimagine';
import { XolRemoveButton } from '@/ui/settings/reimagine/XolRemoveButton';
import { SettingsFooter } from '@/ui/settings/SettingsFooter';
import { SettingsListWithHooks } from '@/ui/settings/SettingsListWithHooks';
import type { SettingsSection } from '@/ui/settings/types';

/**
 * Does nothing, but a row needs no real action to be shown as pressable.
 */
const go = () => undefined;

/**
 * Each example calls this hook itself, so the switches of the two looks move independently. The
 * samples cover the special cases, such as a value too long for its row, a hidden row and a
 * disabled one.
 */
const useSections = (): SettingsSection[] => {
  const [isOn, setOn] = useState(true);
  return [
    {
      title: 'My Settings',
      data: [
        { id: 'units', name: 'Units', icon: icons.farWeightHanging, onPress: go },
        { id: 'calendar', name: 'Appointment sync', imageIcon: buttonIcons.calendar, value: 'Family', onPress: go },
        {
          id: 'long',
          name: 'A long name that leaves no room for its value',
          value: 'Northside, the hall by the river',
          valueMargin: true,
          onPress: go,
        },
        {
          id: 'health',
          name: 'Health Connect',
          icon: icons.farWatchFitness,
          betaFeature: true,
          description: 'Steps and sleep',
          onPress: go,
        },
        { id: 'hidden', name: 'Never to be seen', hide: true },
        { id: 'off', name: 'Not for you', disabled: true, paddingBottom: true, onPress: go },
      ],
    },
    {
      title: 'Notifications',
      action: { text: 'All', onPress: go },
      data: [
        { id: 'news', name: 'News', switchType: true, value: String(isOn), onToggleSwitch: () => setOn(!isOn) },
        { id: 'member', name: 'Member since', renderValueOnly: true, value: '2021' },
      ],
    },
    {
      hideHeaderSection: true,
      data: [{ id: 'out' }],
      // The entry's `id` serves only as a key here, because this function ignores its argument and
      // draws the button.
      renderItem: () => <XolRemoveButton onPress={go} text="SIGN OUT" />,
    },
  ];
};

/**
 * The list fills its parent with `flex: 1`, so the example gives it a fixed height.
 */
const Classic = () => (
  <View style={{ height: 640 }}>
    <SettingsListWithHooks data={useSections()} ListFooterComponent={<SettingsFooter />} />
  </View>
);
const Redesigned = () => (
  <View style={{ height: 780 }}>
    <SettingsListReimagine data={useSections()} ListFooterComponent={<SettingsFooter />} />
  </View>
);

export const entries: CatalogueEntry[] = [
  { title: 'Classic', Component: Classic },
  { title: 'Redesigned', Component: Redesigned },
];
