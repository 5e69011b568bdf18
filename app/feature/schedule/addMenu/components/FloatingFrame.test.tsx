import { screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { ScrollView as PlatformScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, SafeAreaView } from 'react-native-safe-area-context';
import { FloatingFrame } from '@/feature/schedule/addMenu/components/FloatingFrame';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { FlatList } from '@/ui/screen/FlatList';
import { Foot } from '@/ui/screen/Foot';
import { FloatingRoom } from '@/ui/screen/useScroller';

const BARS = 48;
const insets = { top: 32, right: 0, bottom: BARS, left: 0 };

const roomBelowList = () =>
  StyleSheet.flatten(screen.UNSAFE_getByType(PlatformScrollView).props.contentContainerStyle).paddingBottom;

test.each([
  ['below a list without floating buttons', 'HealthConnect', [1], undefined, BARS],
  ['below an empty list', 'HealthConnect', [], undefined, BARS],
  ['and a gap, below a list with its own padding', 'HealthConnect', [1], 40, BARS + 16],
  ['only outside a main tab, which ends above them', 'Main/More', [1], undefined, undefined],
])("there is room for the system's buttons %s", (_name, place, data, paddingBottom, room) => {
  const list = <FlatList contentContainerStyle={{ paddingBottom }} data={data} renderItem={null} />;
  const draw = ([name, ...inner]: string[]) => (
    <FloatingFrame name={name}>{inner.length ? draw(inner) : list}</FloatingFrame>
  );
  renderIn(<SafeAreaInsetsContext value={insets}>{draw(place.split('/'))}</SafeAreaInsetsContext>);
  expect(roomBelowList()).toBe(room);
});

test('an empty list can be scrolled clear of the floating buttons if its empty text is too, but not if the list says that it has no content', () => {
  const roomOf = (empty?: ReactElement) => {
    renderIn(
      <SafeAreaInsetsContext value={insets}>
        <FloatingRoom value={2 * BARS}>
          <FlatList data={[]} ListEmptyComponent={empty} renderItem={null} />
        </FloatingRoom>
      </SafeAreaInsetsContext>,
    );
    return roomBelowList();
  };
  expect([roomOf(), roomOf(<View />)]).toEqual([2 * BARS, BARS]);
});

test("only one of the list and the button bar below it leaves room for the system's buttons, and neither does in a main tab", () => {
  const content = (
    <>
      <FlatList data={[1]} renderItem={null} />
      <Foot />
    </>
  );
  const edges = () => screen.UNSAFE_getByType(SafeAreaView).props.edges;
  renderIn(
    <SafeAreaInsetsContext value={insets}>
      <FloatingFrame name="HealthConnect">{content}</FloatingFrame>
    </SafeAreaInsetsContext>,
  );
  expect([roomBelowList(), edges()]).toEqual([undefined, ['bottom']]);
  renderIn(
    <SafeAreaInsetsContext value={insets}>
      <FloatingFrame name="Main">
        <FloatingFrame name="More">{content}</FloatingFrame>
      </FloatingFrame>
    </SafeAreaInsetsContext>,
  );
  expect([roomBelowList(), edges()]).toEqual([undefined, []]);
});
