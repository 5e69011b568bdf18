import { act, render, screen } from '@testing-library/react-native';
import { createContext, useState } from 'react';
import { Text } from 'react-native';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';
import {
  useCreateContextValue,
  useReadContextValue,
  useSelectContextValue,
  useSetContextValue,
} from '@/ui/kit/contextValue/useContextValue';

type Thread = { editedId: number; groups: Record<number, { count: number }> };
const shared = createContextValue<Thread>({ editedId: 1, groups: { 1: { count: 5 }, 2: { count: 7 } } });
const ThreadContext = createContext(shared);

/** The components in the order in which they were rendered. */
const drawn: string[] = [];

const Row = ({ id }: { id: number }) => {
  const { editedId } = useReadContextValue(ThreadContext, (before, after) =>
    [before.editedId, after.editedId].includes(id),
  );
  drawn.push(`row ${id}`);
  return <Text>{`${id}: ${editedId === id}`}</Text>;
};
const Group = () => {
  drawn.push('group');
  return <Text>{useSelectContextValue(ThreadContext, ({ groups }) => groups[2]).count}</Text>;
};
const Writer = () => {
  useSetContextValue(ThreadContext);
  drawn.push('writer');
  return null;
};
const Reader = () => {
  const { editedId } = useReadContextValue(ThreadContext);
  drawn.push('reader');
  return <Text>{`edited: ${editedId}`}</Text>;
};

test('a change renders only the components that it concerns', () => {
  render(
    <>
      <Row id={1} />
      <Row id={2} />
      <Row id={3} />
      <Group />
      <Writer />
      <Reader />
    </>,
  );
  const change = (next: (latest: Thread) => Thread) => {
    drawn.length = 0;
    act(() => shared.setValue(next));
    return [...drawn];
  };
  expect(change((latest) => ({ ...latest, editedId: 2 }))).toEqual(['row 1', 'row 2', 'reader']);
  for (const text of ['1: false', '2: true', 'edited: 2']) screen.getByText(text);
  expect(change((latest) => ({ ...latest, editedId: 4 }))).toEqual(['row 2', 'reader']);
  const { groups } = shared.getValue();
  expect(change((latest) => ({ ...latest, groups: { ...groups, 1: { count: 6 } } }))).toEqual(['reader']);
  expect(change((latest) => ({ ...latest, groups: { ...groups, 2: { count: 8 } } }))).toEqual(['group', 'reader']);
});

const Screen = () => {
  const [count, setCount] = useState(10);
  return (
    <ThreadContext value={useCreateContextValue<Thread>({ editedId: count, groups: {} })}>
      <Reader />
      <Text onPress={() => setCount(count + 1)}>Draw again</Text>
    </ThreadContext>
  );
};

test('a screen keeps its own value from the first render on', () => {
  render(<Screen />);
  act(() => screen.getByText('Draw again').props.onPress());
  screen.getByText('edited: 10');
});

test('several changes in a row each get the latest value', () => {
  const store = createContextValue({ count: 0 });
  const add = () => store.setValue(({ count }) => ({ count: count + 1 }));
  add();
  add();
  expect(store.getValue()).toEqual({ count: 2 });
});
