/*
 * Shows the list parts of this folder with sample data, for the component catalogue. `entries` at
 * the end is the only export and pairs each demo with a title. Most press handlers are empty; only
 * the demo of section titles keeps state here, which its fold button flips.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { buttonIcons } from '@/ui/buttons/images';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ActionSectionTitle } from '@/ui/list/reimagine/ActionSectionTitle';
import { ExpandableMenu } from '@/ui/list/reimagine/ExpandableMenu';
import { foldArrowImages, listImages, notesImages, trainingPlanImages } from '@/ui/list/reimagine/images';
import { ListDividerReimagine } from '@/ui/list/reimagine/ListDividerReimagine';
import { ListTouchableReimagine } from '@/ui/list/reimagine/ListTouchableReimagine';
import { XolListRightArrow } from '@/ui/list/reimagine/XolListRightArrow';
import { XolListSection } from '@/ui/list/reimagine/XolListSection';
import { XolListTitle } from '@/ui/list/reimagine/XolListTitle';
import { XolSectionTitle } from '@/ui/list/reimagine/XolSectionTitle';

const Setting = ({ title }: { title: string }) => (
  <ListTouchableReimagine onPress={() => {}}>
    <ListItem size={ListItem.Size.Settings}>
      <View style={styles.row}>
        <XolListTitle>{title}</XolListTitle>
        <XolListRightArrow />
      </View>
    </ListItem>
  </ListTouchableReimagine>
);

/**
 * Covers three kinds of heading. "Account" has only a title and asks for no line above it.
 * "Reminders" has a footer, so its `topSeparator` takes effect, and the last heading keeps its
 * line because it has no title, text or action.
 */
const Settings = () => (
  <View style={styles.settings}>
    <XolListSection bottomSeparator title="Account" />
    <Setting title="Profile" />
    <ListDividerReimagine offset={16} offsetRight={16} />
    <Setting title="Payment methods" />
    <XolListSection
      action={{ text: 'Edit', icon: buttonIcons.checkmark, onPress: () => {} }}
      bottomSeparator
      footer="Reminders are sent in the time zone of your club."
      icon={buttonIcons.calendar}
      text="Two days before"
      title="Reminders"
      topSeparator
    />
    <Setting title="Appointments" />
    <XolListSection subtext="Quillmoor never shares your data with others." topSeparator />
  </View>
);

const SectionTitles = () => {
  // While this is true, the "View all" action is null, so a folded section offers only the button
  // that unfolds it.
  const [isFolded, setFolded] = useState(false);
  return (
    <View>
      <View style={{ paddingHorizontal: 16 }}>
        <XolSectionTitle>Upcoming classes</XolSectionTitle>
      </View>
      <ActionSectionTitle
        action={isFolded ? null : { text: 'View all', onPress: () => {} }}
        collapseAction={{ collapse: isFolded, onPress: () => setFolded(!isFolded) }}
        title="Groups"
      />
      <ActionSectionTitle title="Trainers" />
    </View>
  );
};

const habits = ['Sleep eight hours', 'Drink two litres of water', 'Eat slowly'];
/**
 * Both menus below spread these props, so they differ only in their arrow, their title and whether
 * they start open.
 */
const habitMenu = {
  data: habits,
  // The text itself is the key, so no two habits may be the same.
  keyExtractor: (habit: string) => habit,
  renderItem: ({ item }: { item: string }) => <ListItemLink onPress={() => {}} title={item} />,
  itemSeparatorComponent: <ListDividerReimagine offset={16} />,
};

const Menus = () => (
  <View>
    <ExpandableMenu
      {...habitMenu}
      arrowImage={foldArrowImages.boldArrowDown}
      arrowStyle={{ width: 18, height: 10, tintColor: colorTable.colors.dark }}
      expanded
      title="CURRENT HABITS"
      titleStyle={{ fontSize: 13 }}
    />
    <ExpandableMenu {...habitMenu} title="Past habits" />
  </View>
);

/**
 * The sets are merged by name, and a later set replaces a picture of the same name. `edit` is in
 * two of them, so the 3, 5 and 8 pictures make 15 images, not 16. Nothing is lost, as both names
 * point to the same file.
 */
const Images = () => (
  <View style={styles.images}>
    {Object.entries({ ...listImages, ...notesImages, ...trainingPlanImages }).map(([name, image]) => (
      <Image key={name} source={image} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  settings: { backgroundColor: colorTable.colors.settingsBackgroundReimagine },
  images: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Settings', Component: Settings },
  { title: 'Titles of sections', Component: SectionTitles },
  { title: 'Expandable menus', Component: Menus },
  { title: 'Shared pictures', Component: Images },
];
