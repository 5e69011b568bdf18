/*
 * Renders a fixed gallery of buttons, text styles, icons and cards, so that they can be compared
 * by eye. It takes no props and keeps no state, and the sample buttons have no press handlers.
 * Each group sits in a row that wraps when the screen is too narrow.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { LinkButton } from '@/ui/buttons/reimagine/filled/LinkButton';
import { OutlinedButton } from '@/ui/buttons/reimagine/filled/OutlinedButton';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { CardHeader } from '@/ui/form/CardHeader';
import { CardWrapper } from '@/ui/form/CardWrapper';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import { Cp, H1, H2, H3, H4, H5, H6, P, Scp, Sp } from '@/ui/text/Typography';

/**
 * `as const` keeps the names as literal types, so the compiler can check `icons[name]` against the
 * keys of `icons`. The names are also the React keys, so a name may appear only once.
 */
const shownIcons = ['fadDumbbell', 'faClock', 'faCheck', 'fasCircleCheck'] as const;

/** Shows the components of the redesigned look next to each other. */
export const RedesignSet = () => (
  <View style={styles.screen}>
    <Header headerLeft={<BackButton />} headerTitle="Redesigned components" />
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.row}>
        <XolStyledButton text="Check in" />
        <FilledButton>Book</FilledButton>
        <FilledButton disabled>Full</FilledButton>
        <OutlinedButton leadingIcon={icons.faClock}>Remind me</OutlinedButton>
        <LinkButton>See all</LinkButton>
      </View>
      <View style={styles.row}>
        <H1>H1</H1>
        <H2>H2</H2>
        <H3>H3</H3>
        <H4>H4</H4>
        <H5>H5</H5>
        <H6>H6</H6>
        <P>P</P>
        <Sp>Sp</Sp>
        <Cp>Cp</Cp>
        <Scp>Scp</Scp>
      </View>
      <View style={styles.row}>
        {shownIcons.map((name) => (
          <Icon color={colors.neutral[500]} icon={icons[name]} iconSize={IconSize.Large} key={name} />
        ))}
      </View>
      <View style={styles.row}>
        {['Next class', 'Your week'].map((title) => (
          <CardWrapper key={title} style={styles.card}>
            <CardHeader title={title} />
          </CardWrapper>
        ))}
      </View>
    </ScrollView>
  </View>
);

/**
 * The background is a fixed palette colour and doesn't follow useTheme, unlike the one in
 * DeveloperTools. Groups are 24 apart and items within a group 8. The cards set their horizontal
 * margin to 0, which leaves the spacing at the sides to the row's padding of 16.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: { gap: 24, paddingVertical: 24 },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 16,
  },
  card: { marginHorizontal: 0, paddingBottom: 20 },
});
