/*
 * Lays out a heading with a search bar, the list of clubs, a button to continue and a loading
 * indicator. The data and the handlers come from the `choice` object of the hook, so a press on a
 * row goes back through `choose` and the button through `goOn`. What differs between the looks is
 * passed in as props: the search bar, the row, the button, the colour of the hint and the gap.
 */
import type { ComponentType, ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import type { LocationItem } from '@/feature/signIn/prospectSignUp/components/LocationItem';
import { prospectLocationUtils } from '@/feature/signIn/prospectSignUp/prospectLocationUtils';
import type { useClubChoice } from '@/feature/signIn/prospectSignUp/useClubChoice';
import type { StyledButtonProps } from '@/ui/buttons/StyledButton';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { getButtonPrimaryBackgroundColor, getButtonPrimaryBackgroundDisableColor } from '@/ui/navbar/themeColorGetters';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { Foot } from '@/ui/screen/Foot';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /**
   * Derived from the hook, so a change to what it returns shows up here as a type error.
   */
  choice: ReturnType<typeof useClubChoice>;
  searchBar: ReactNode;
  /**
   * The row of the redesigned look comes from the same factory and therefore fits this type too.
   */
  Item: typeof LocationItem;
  Button: ComponentType<StyledButtonProps>;
  hintColor?: string;
  /** The space between the clubs. */
  gap?: number;
};

const { continue: goOnText, findClub } = strings.prospectSignUp;

/** The list of clubs, shared by the classic and the redesigned look. */
export function ClubChoice({ choice, searchBar, Item, Button, hintColor, gap }: Props) {
  const theme = useTheme();
  const { clubs, chosen, choose, unitDistance, search, isLoading, load, goOn } = choice;
  // The button gets its colour explicitly, so the colour and `disabled` below must depend on the
  // same condition. Otherwise an inactive button could look active.
  const buttonColor = chosen ? getButtonPrimaryBackgroundColor(theme) : getButtonPrimaryBackgroundDisableColor(theme);
  // With a search text, an empty list means that nothing matches, and loading again wouldn't help.
  // Without one, there are no clubs to show, so the guest can retry.
  const emptyState = search ? (
    <NullScreen type={NullScreen.Type.Search} />
  ) : (
    <NullScreen onRetry={load} type={NullScreen.Type.Data} />
  );
  // A row is marked if its item is the same object as `chosen`, so the hook must take `chosen`
  // from `clubs`; an equal copy would leave the row unmarked. While the clubs load, the empty
  // state is left out, because it would claim too early that there are none.
  return (
    <Foot style={styles.column}>
      <View style={styles.head}>
        <AnimatedLabel style={styles.title}>{findClub.title}</AnimatedLabel>
        <AnimatedLabel style={[styles.hint, { color: hintColor }]}>{findClub.descriptionHint}</AnimatedLabel>
        {searchBar}
      </View>
      <FlatList
        contentContainerStyle={[styles.list, { gap }]}
        data={clubs}
        keyExtractor={({ locationID }) => String(locationID)}
        ListEmptyComponent={isLoading ? null : emptyState}
        renderItem={({ item }) => (
          <Item
            description={prospectLocationUtils.buildAddress(item)}
            distance={item.distance}
            isChosen={item === chosen}
            onPress={() => {
              // Closes the keyboard, because on iOS it covers the button below the list.
              Keyboard.dismiss();
              // Reports the ID rather than the item, the same value that serves as the key of the
              // row.
              choose(item.locationID);
            }}
            title={item.locationName}
            unitDistance={unitDistance}
          />
        )}
      />
      <View style={styles.foot}>
        <Button
          buttonStyle={{ backgroundColor: buttonColor }}
          disabled={!chosen}
          onPress={goOn}
          text={goOnText.toUpperCase()}
          textStyle={{ color: theme.buttons.primary.text.color }}
        />
      </View>
      <FullScreenLoader inProgress={isLoading} />
    </Foot>
  );
}

/**
 * `flexGrow` lets the content fill the list even if it is short, which gives the empty state the
 * full height.
 */
const styles = StyleSheet.create({
  column: { ...column, flex: 1 },
  head: { paddingHorizontal: 16, paddingTop: 24, paddingBottom: 8 },
  title: { fontSize: 21, fontWeight: 'bold', textAlign: 'center' },
  hint: { marginTop: 8, marginBottom: 12, fontSize: 15, lineHeight: 21, textAlign: 'center' },
  list: { flexGrow: 1 },
  foot: { padding: 16 },
});
