/*
 * Builds small samples of the list components and exports them as `entries`, which pairs a title
 * with each sample component. The samples take no props: their data comes from constants in this
 * module or from their own state, so each can be rendered alone and starts afresh when it is
 * mounted again. The scrolling samples share two helpers. `range` makes the numbers that serve as
 * data, and `numbered` supplies the props that turn such a number into a key and a row.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Status } from '@/core/requests/fetchStatus';
import { SwipeButton } from '@/ui/buttons/action/SwipeButton';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { ItemValue } from '@/ui/list/ItemValue';
import { keepPlace, keepPlaceInChat } from '@/ui/list/keepPlace';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemHint } from '@/ui/list/ListItemHint';
import { ListItemInput } from '@/ui/list/ListItemInput';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ListItemSelect } from '@/ui/list/ListItemSelect';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListSection } from '@/ui/list/ListSection';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { PagedList } from '@/ui/list/PagedList';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { SwipeableRow } from '@/ui/list/SwipeableRow';
import { FlatList } from '@/ui/screen/FlatList';

/**
 * Without `as const`, TypeScript would widen 'row' and 'center' to `string`, which the style type
 * of `View` doesn't accept.
 */
const row = { flexDirection: 'row', alignItems: 'center' } as const;

/**
 * Sizes and heights are matched by name. The cast tells TypeScript that each key of
 * `ListItem.Size` is also a key of `ListItem.Height`, so nothing checks this. A size without a
 * height would show "undefined points".
 */
const Rows = () => (
  <View>
    {Object.entries(ListItem.Size).map(([name, size]) => (
      <View key={name}>
        <ListTouchable onPress={() => {}}>
          <ListItem size={size}>
            <View style={row}>
              <View style={{ flex: 1 }}>
                <ListTitle>{name}</ListTitle>
              </View>
              <ItemValue text={`${ListItem.Height[name as keyof typeof ListItem.Height]} points`} />
              <ListRightArrow />
            </View>
          </ListItem>
        </ListTouchable>
        <ListDivider offset={16} />
      </View>
    ))}
  </View>
);

const Links = () => (
  <View>
    <ListItemLink title="Trainer" value="Maya Lindqvist" onPress={() => {}} />
    <ListDivider offsetHorizontal={16} />
    <ListItemLink
      title="Home club"
      value="Northside, the hall by the river with the long name"
      onPress={() => {}}
      size="medium"
    />
    <ListItemHint text="Your home club is where your membership card is kept. You can train in every other one too." />
  </View>
);

const counts = [1, 2, 3, 4, 5, 6, 7].map((value) => ({ value, label: `${value}` }));

/**
 * Both editable fields are controlled: the saved value goes into the state and comes back as a
 * prop. For `ListItemSelect` it comes back twice, as the selected value and as the text of the
 * link, so the two can't differ after a save.
 */
const Fields = () => {
  const [calories, setCalories] = useState('');
  const [count, setCount] = useState(3);
  return (
    <View>
      <ListItemInput onChange={setCalories} title="Calories per day" value={calories} />
      <ListDivider offset={16} />
      <ListItemInput disabled title="Of the meal plan" value={2150} />
      <ListDivider offset={16} />
      <ListItemSelect data={counts} defaultValue={count} linkText={`${count}`} onSave={setCount} title="Days a week" />
    </View>
  );
};

/**
 * The sections differ mainly in the props that they leave out. One has none at all, so
 * `ListSection` must keep all its props optional.
 */
const Sections = () => (
  <View>
    <ListSection title="DETAILS" />
    <ListItemLink title="Weight" value="72 kg" />
    <ListSection
      action={{ text: 'ADD CUSTOM', icon: buttonIcons.addCircle, onPress: () => {} }}
      title="HABITS"
      text="Three a day at most"
    />
    <ListItemLink title="Sleep" value="8 h" />
    <ListSection />
    <ListItemLink title="Units" value="Metric" />
    <ListSection subtext="A goal that you can measure is one that you can reach." bottomSeparator={false} />
    <ListSection
      footer="Groups of more than 200 members have no chat."
      size={ListSection.Size.Dynamic}
      title="MEMBERS"
      titleStyle={{ color: colorTable.colors.red1 }}
      topSeparator={false}
    />
  </View>
);

/**
 * The two spaces at the start of "  3 of 5" belong to the value. JSX keeps spaces within an
 * attribute's string, and here they set the value apart from the title.
 */
const Headings = () => (
  <View>
    <ListSectionTitle text="MY GOALS" />
    <ListSectionTitle text="This week" uppercase>
      <ItemValue text="  3 of 5" />
    </ListSectionTitle>
  </View>
);

const goals = ['Lose weight', 'Gain muscle', 'Sleep better'];

/**
 * The state holds a single goal and each row compares itself with it, so choosing one goal also
 * deselects the previous one. This needs goals with different texts, which are the keys too. The
 * last two rows don't take part in the choice.
 */
const Selectable = () => {
  const [chosen, choose] = useState(goals[0]);
  return (
    <View>
      {goals.map((goal) => (
        <View key={goal}>
          <SelectableItem onPress={() => choose(goal)} selected={chosen === goal} text={goal} />
          <ListDivider offset={16} />
        </View>
      ))}
      <SelectableItem
        icon={buttonIcons.calendar}
        onPress={() => {}}
        secondaryText="Mon, Wed"
        text="With an icon"
        unselectedIcon={buttonIcons.checkCircleUnchecked}
      />
      <SelectableItem disabled onPress={() => {}} selected text="Disabled" />
    </View>
  );
};

/**
 * A row is identified by its text. A press on "Oatmeal" appends "Oatmeal again", and the delete
 * button filters a row out by its text. Both create a new array, because React skips the update if
 * it gets the same array again.
 */
const Swipeable = () => {
  const [foods, setFoods] = useState(['Oatmeal', 'Blueberries', 'Coffee with milk']);
  const remove = (food: string) => setFoods(foods.filter((other) => other !== food));
  return (
    <View>
      {foods.map((food) => (
        <View key={food}>
          <SwipeableRow actions={<SwipeButton icon={buttonIcons.delete} onPress={() => remove(food)} />}>
            <ListItemLink onPress={() => setFoods([...foods, `${food} again`])} title={food} value="Swipe left" />
          </SwipeableRow>
          <ListDivider offset={16} />
        </View>
      ))}
    </View>
  );
};

/**
 * The second parameter is a length, not the last number: `range(-30, 40)` ends at 9.
 */
const range = (from: number, count: number) => Array.from({ length: count }, (_, index) => from + index);

/** Returns the props for a list with numbered rows of different heights. */
const numbered = (name: string, value: string) => ({
  keyExtractor: String,
  style: { height: 300 },
  // The padding depends on the number and not on the index, so a row keeps its height when others
  // are added before it. The remainder gives 0, 8, 16 or 24 points above and below. `Math.abs` is
  // needed for the days before 0, because -3 % 4 is -3 in JavaScript and the padding would be
  // negative.
  renderItem: ({ item }: { item: number }) => (
    <View style={{ paddingVertical: (Math.abs(item) % 4) * 8 }}>
      <ListItemLink title={`${name} ${item}`} value={value} />
    </View>
  ),
});
const days = numbered('Day', 'Rest');
const messages = numbered('Message', 'Delivered');

/**
 * The end of the list stays fixed while its start moves back. At first `from` is 0 and the rows
 * are 0 to 9. After one press it is -30, and the length of 10 - (-30) = 40 gives -30 to 9. The old
 * rows keep their keys, since the numbers are the keys.
 */
const GrowingAtStart = () => {
  const [from, setFrom] = useState(0);
  return (
    <View>
      <LinkButton onPress={() => setFrom(from - 30)} text="Load the month before" />
      <FlatList {...days} {...keepPlace} data={range(from, 10 - from)} />
    </View>
  );
};

/**
 * An inverted list draws index 0 at the bottom, so the newest message must come first. With `last`
 * at 61, the reversed data starts with 61 and ends with 1. `reverse` changes its array, which is
 * fine for the new one that `range` returns.
 */
const Chat = () => {
  const [last, setLast] = useState(60);
  return (
    <View>
      <LinkButton onPress={() => setLast(last + 1)} text="Receive a message" />
      <FlatList {...messages} {...keepPlaceInChat} data={range(1, last).reverse()} inverted />
    </View>
  );
};

/** A list in which every third page fails the first time. */
const Paged = () => {
  // `pages` counts the attempts, including failed ones, and starts at 1 for the 20 rows that are
  // already there.
  const [{ rows, status }, setState] = useState<{ rows: number[]; status: Status; pages: number }>({
    rows: range(1, 20),
    status: Status.Success,
    pages: 1,
  });
  // The rows grow to 40 and then to 60. Now `pages` is 3, so the next attempt fails and keeps the
  // 60 rows. It still raises `pages` to 4, and therefore the attempt after it succeeds with 80
  // rows. If failures weren't counted, each retry would fail again.
  const loadMore = () => {
    setState((before) => ({ ...before, status: Status.LoadingMore }));
    // The callback runs 800 ms later, so it works on `before`, the state at that time, and not on
    // the `rows` of the render that started it.
    setTimeout(
      () =>
        setState((before) =>
          before.pages % 3
            ? { rows: range(1, before.rows.length + 20), status: Status.Success, pages: before.pages + 1 }
            : { ...before, status: Status.Error, pages: before.pages + 1 },
        ),
      800,
    );
  };
  return <PagedList {...days} data={rows} onNextPage={loadMore} status={status} />;
};

/**
 * `LongList` reports this as the height of each row without measuring. It must match what
 * `ListItemLink` draws when it gets no `size`, or the computed positions would drift further with
 * each row.
 */
const rowHeight = ListItem.Height.Small;
const clients = range(1, 2000);

/**
 * With `getItemLayout` the list knows where a row is before rendering it: index 100 starts at 100
 * times the row height. This holds only while nothing, such as a divider, stands between the rows.
 */
const LongList = () => (
  <FlatList
    data={clients}
    getItemLayout={(_data, index) => ({ length: rowHeight, offset: index * rowHeight, index })}
    keyExtractor={String}
    renderItem={({ item }) => <ListItemLink title={`Client ${item}`} value="Active" />}
    style={{ height: 600 }}
  />
);

/**
 * Only the samples in this array leave the module. It holds the components and not elements, so
 * their hooks run only once an entry is rendered.
 */
export const entries: CatalogueEntry[] = [
  { title: 'Rows', Component: Rows },
  { title: 'Links and hints', Component: Links },
  { title: 'Fields', Component: Fields },
  { title: 'Sections', Component: Sections },
  { title: 'Section titles', Component: Headings },
  { title: 'Selectable items', Component: Selectable },
  { title: 'Swipeable rows', Component: Swipeable },
  { title: 'A list that grows at its start', Component: GrowingAtStart },
  { title: 'A chat', Component: Chat },
  { title: 'A list that is loaded by pages', Component: Paged },
  { title: '2,000 rows', Component: LongList },
];
