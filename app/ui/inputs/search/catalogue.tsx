import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { XolSearchBar } from '@/ui/inputs/search/reimagine/XolSearchBar';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import type { SearchBarProps } from '@/ui/inputs/search/SearchField';
import { UnderlineTextInput } from '@/ui/inputs/search/UnderlineTextInput';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { P } from '@/ui/text/Typography';

const members = ['Mia Holm', 'Noah Weiss', 'Olivia Park', 'Omar Haddad', 'Sofia Lindqvist'];

const Members = () => {
  const [text, setText] = useState('');
  return (
    <View style={styles.page}>
      <SearchBar onChangeText={setText} placeholder="Search members" value={text} />
      {members
        .filter((name) => name.toLowerCase().includes(text.toLowerCase()))
        .map((name) => (
          <P key={name}>{name}</P>
        ))}
    </View>
  );
};

const Filled = ({ Bar, text, ...rest }: SearchBarProps & { Bar: typeof SearchBar; text: string }) => {
  const [value, setValue] = useState(text);
  return <Bar {...rest} onChangeText={setValue} value={value} />;
};

const Fields = ({ dark }: { dark?: boolean }) => (
  <View style={[styles.page, dark && styles.dark]}>
    <SearchBar dark={dark} placeholder="Search clients" />
    <Filled Bar={SearchBar} dark={dark} text="Push day" />
    <XolSearchBar dark={dark} placeholder="Search classes" />
    <Filled Bar={XolSearchBar} dark={dark} text="Vinyasa flow" />
  </View>
);

const Underlined = () => (
  <View style={styles.page}>
    <UnderlineTextInput placeholder="Amount" style={styles.amount} />
  </View>
);

const styles = StyleSheet.create({
  page: { gap: 8, paddingHorizontal: 16 },
  dark: { paddingVertical: 8, backgroundColor: colorTable.colors.dark },
  amount: { paddingVertical: 8, fontSize: 17 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Search members', Component: Members },
  { title: 'Search fields', Component: Fields },
  { title: 'Search fields on dark', Component: () => <Fields dark /> },
  { title: 'Underlined input', Component: Underlined },
];
