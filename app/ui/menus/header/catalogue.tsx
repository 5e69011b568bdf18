import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { HeaderDropDownMenu } from '@/ui/menus/header/HeaderDropDownMenu';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';

const members = [
  {
    data: [
      { text: 'Mia Shore', description: 'Primary member' },
      { text: 'Ben Shore', description: 'Member' },
      { text: 'Alexandrina Featherstone-Shore of Harbour Bay', description: 'Member' },
    ],
  },
];
const time = (seconds: number) => `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
const durations = Array.from({ length: 60 }, (_, index) => ({ text: time((index + 1) * 5), value: (index + 1) * 5 }));
const timers = [
  { data: [{ text: '0:45', value: 45 }] },
  { data: [{ text: 'Start stopwatch', value: -1, icon: navbarImages.timer }] },
  { data: durations },
];

const Menus = () => {
  const [member, setMember] = useState('Mia Shore');
  const [timer, setTimer] = useState('No timer');
  const title = (
    <HeaderDropdownTitle
      alignCenter
      data={members}
      onPress={({ text }) => setMember(text)}
      subTitle="Payment history"
      title={member}
    />
  );
  const start = (
    <HeaderDropDownMenu data={timers} onPress={({ text }) => setTimer(text)}>
      <NavbarItem icon={navbarImages.timer} testID={TEST_ID.NAV_BAR.TIMER} />
    </HeaderDropDownMenu>
  );
  return (
    <View style={styles.column}>
      <Header {...buildHeaderProps({ headerTitle: title, headerLeft: <BackButton /> })} />
      <Header {...buildHeaderProps({ headerTitle: timer, headerLeft: <BackButton />, headerRight: start })} />
    </View>
  );
};

const styles = StyleSheet.create({ column: { gap: 12 } });

export const entries: CatalogueEntry[] = [{ title: 'Menus of a header', Component: Menus }];
