import { type ReactNode, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { icons } from '@/common/theme/icons';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import { useTheme } from '@/common/theme/theme';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { BackButton, CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { CommentsButton } from '@/ui/navbar/CommentsButton';
import { Header } from '@/ui/navbar/Header';
import { navbarImages, navbarItemImages } from '@/ui/navbar/images';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarButton, NavbarButtonWithoutBorder } from '@/ui/navbar/NavbarButton';
import { NavbarIcon } from '@/ui/navbar/NavbarIcon';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';

const nothing = () => undefined;
const Column = ({ children }: { children: ReactNode }) => <View style={styles.column}>{children}</View>;

const Headers = () => {
  const [isSaving, setSaving] = useState(false);
  const save = () => {
    setSaving(true);
    setTimeout(() => setSaving(false), 1500);
  };
  const items = (
    <>
      <NavbarItem icon={navbarImages.search} onPress={nothing} />
      <MoreButton onPress={nothing} />
    </>
  );
  return (
    <Column>
      <Header {...buildHeaderProps({ headerTitle: 'Leg day', headerLeft: <BackButton />, headerRight: items })} />
      <Header
        {...buildHeaderProps({
          headerTitle: 'Edit workout',
          headerLeft: <NavbarText onPress={nothing} text="CANCEL" />,
          headerRight: <PrimaryText onPress={save} text="SAVE" />,
          disabled: isSaving,
        })}
      />
      <Header
        {...buildHeaderProps({
          headerTitle: 'A title that is far too long for the room it has',
          headerLeft: <CloseButton />,
          headerRight: <NavbarIcon icon={icons.falTimer} onPress={nothing} />,
        })}
      />
      <Header
        {...buildHeaderProps({
          headerTitle: 'Disabled',
          headerLeft: <BackButton />,
          headerRight: (
            <>
              <NavbarIcon icon={icons.falTimer} onPress={nothing} />
              <NavbarText onPress={nothing} text="DONE" />
            </>
          ),
          disabled: true,
        })}
      />
    </Column>
  );
};

const Comments = () => (
  <View style={[styles.row, { backgroundColor: useTheme().appBar.backgroundColor }]}>
    <CommentsButton count={0} onPress={nothing} />
    <CommentsButton count={3} onPress={nothing} />
    <CommentsButton count={128} onPress={nothing} />
    <CommentsButton count={3} disabled onPress={nothing} />
  </View>
);

const northside = {
  type: 'light-content',
  appBar: {
    backgroundColor: '#1B2530',
    logo: require('@/assets/made/edition/barLogo.png'),
    button: { text: { color: '#FFFFFF' } },
  },
} as const;
const Branded = () => (
  <ThemeProvider overlayTheme={northside}>
    <Header {...buildHeaderProps({ headerTitle: 'Leg day', headerLeft: <BackButton /> })} />
  </ThemeProvider>
);

const Buttons = () => (
  <View style={[styles.row, { backgroundColor: useTheme().appBar.backgroundColor }]}>
    <NavbarButton onPress={nothing} text="Follow" />
    <NavbarButton disabled onPress={nothing} text="Follow" />
    <NavbarButton icon={navbarImages.downArrow} onPress={nothing} text="Week" />
    <NavbarButtonWithoutBorder onPress={nothing} text="Select" />
  </View>
);

const Images = () => (
  <View style={styles.row}>
    {Object.entries({ ...navbarImages, ...navbarItemImages }).map(([name, image]) => (
      <Image key={name} source={image} style={styles.image} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  column: { gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, padding: 12 },
  image: { width: 36, height: 36 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Headers', Component: Headers },
  { title: 'The header of a business’s own app', Component: Branded },
  { title: 'Buttons of a header', Component: Buttons },
  { title: 'The way to the comments', Component: Comments },
  { title: 'Pictures of header items', Component: Images },
];
