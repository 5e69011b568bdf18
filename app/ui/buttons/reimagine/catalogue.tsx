/*
 * Shows samples of the redesigned buttons: club-branded pills, filled and outlined buttons, and
 * links. The samples take no props and are exported with their titles. Enabled and disabled
 * versions stand side by side where their looks should be compared.
 */
import { StyleSheet, View } from 'react-native';
import { icons } from '@/common/theme/icons';
import { buttonIcons } from '@/ui/buttons/images';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { LinkButton as FamilyLinkButton } from '@/ui/buttons/reimagine/filled/LinkButton';
import { OutlinedButton } from '@/ui/buttons/reimagine/filled/OutlinedButton';
import { LinkButton } from '@/ui/buttons/reimagine/LinkButton';
import { LinkText } from '@/ui/buttons/reimagine/LinkText';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

/**
 * The second pill replaces the default corner radius of 30 with 12, through `buttonStyle`.
 */
const Styled = () => (
  <View style={styles.row}>
    <XolStyledButton text="Check in" />
    <XolStyledButton buttonStyle={styles.square} text="Square corners" />
  </View>
);

/**
 * Shows both sizes, since a button without `size` is drawn as `Small`. The disabled ones should
 * look like faded versions of the enabled ones.
 */
const Filled = () => (
  <View style={styles.row}>
    <FilledButton size="ExtraLarge">Book appointment</FilledButton>
    <FilledButton disabled size="ExtraLarge">
      Book appointment
    </FilledButton>
    <FilledButton>Book</FilledButton>
    <FilledButton iconSize={14} trailingIcon={icons.fasCircleCheck}>
      Booked
    </FilledButton>
    <FilledButton disabled>Full</FilledButton>
  </View>
);

/**
 * These buttons take their look from fixed colours, not from the theme.
 */
const Outlined = () => (
  <View style={styles.row}>
    <OutlinedButton leadingIcon={icons.faClock}>Remind me</OutlinedButton>
    <OutlinedButton disabled>Remind me</OutlinedButton>
  </View>
);

/**
 * Two kinds of link button meet here. `LinkButton` takes its label as `text` and an image as icon,
 * while `FamilyLinkButton` takes the label as children and an icon definition. Setting `variant`
 * to `sp` replaces the latter's default `h6`.
 */
const Links = () => (
  <View style={styles.row}>
    <LinkButton text="See all" />
    <LinkButton icon={buttonIcons.addCircle} text="Add recipe" />
    <LinkButton icon={buttonIcons.rightArrow} iconPosition="right" text="Next week" />
    <LinkButton disabled text="Disabled" />
    <FamilyLinkButton iconSize={14} leadingIcon={icons.faCheck}>
      Mark as done
    </FamilyLinkButton>
    <FamilyLinkButton disabled variant="sp">
      Disabled
    </FamilyLinkButton>
    <LinkText text="What is this?" />
  </View>
);

/**
 * `square` holds only the radius, so the rest of the pill's style stays in force.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  square: { borderRadius: 12 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Club-branded buttons', Component: Styled },
  { title: 'Filled', Component: Filled },
  { title: 'Outlined', Component: Outlined },
  { title: 'Links', Component: Links },
];
