import { type ReactElement, useMemo } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { PAGE } from '@/feature/people/clients/types/clientList';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListSection } from '@/ui/list/ListSection';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { useEndReached } from '@/ui/list/useEndReached';
import { SectionList } from '@/ui/screen/SectionList';

type Choice = {
  /** Must be unique in the list. */
  key: string;
  text: string;
  icon?: ImageSourcePropType;
  isChosen: boolean;
  onPress: () => void;
};
type ChoiceSection<Item = Choice> = { title: string; data: readonly Item[]; empty?: ReactElement };

const drawChoice = ({ text, icon, isChosen, onPress }: Choice) => (
  <SelectableItem
    accessibilityRole="radio"
    icon={icon}
    onPress={onPress}
    selected={isChosen}
    size={ListItem.Size.Medium}
    text={text}
  />
);

type Props<Item extends Choice> = {
  sections: ChoiceSection<Item>[];
  empty?: ReactElement;
  drawItem?: (item: Item) => ReactElement;
  /**
   * The rows that are loaded so far. Set only if the choices are loaded page by page. `onNextPage` then loads the
   * next page.
   */
  loaded?: readonly unknown[];
  onNextPage?: () => void;
};

const NONE: never[] = [];

const Separator = () => <ListDivider offset={52} />;

/** A list in which the user selects one choice. A section without choices is hidden, unless it has an `empty` element. */
export const ChoiceList = <Item extends Choice>({
  sections,
  empty,
  drawItem = drawChoice,
  loaded = NONE,
  onNextPage,
}: Props<Item>) => {
  const shown = useMemo(() => sections.filter((section) => section.data.length > 0 || section.empty), [sections]);
  // The number of rows in the list. Each section also has a header and a footer row.
  const rows = shown.reduce((sum, { data }) => sum + data.length + 2, 0);
  const end = useEndReached(loaded, () => onNextPage?.(), { rows });
  return (
    <SectionList
      {...end}
      contentContainerStyle={shown.length === 0 && fill}
      initialNumToRender={PAGE}
      ItemSeparatorComponent={Separator}
      keyExtractor={({ key }) => key}
      ListEmptyComponent={empty}
      removeClippedSubviews={false}
      renderItem={({ item }) => drawItem(item)}
      renderSectionFooter={({ section }) => (section.data.length === 0 && section.empty) || null}
      renderSectionHeader={({ section }) => <ListSection title={section.title} />}
      sections={shown}
      stickySectionHeadersEnabled
    />
  );
};

const fill = { flexGrow: 1 };
