import { createContext, type ReactNode, use, useMemo, useRef } from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';

type Place = Pick<EditListRow, 'exerciseIndex' | 'setIndex'>;
const getKey = ({ exerciseIndex, setIndex }: Place) => `${exerciseIndex}_${setIndex}`;

type Chain = {
  /** Tells whether there is a set after this one. */
  hasNext: (place: Place) => boolean;
  focusNext: (place: Place) => void;
  /**
   * Registers the first input of a set when it is rendered. If `focusNext` was called for this set before, the input
   * now gets the focus.
   */
  attach: (place: Place, input: TextInput | null) => void;
};

const FocusChainContext = createContext<Chain>({
  hasNext: () => false,
  focusNext: () => undefined,
  attach: () => undefined,
});

type Props = {
  rows: readonly EditListRow[];
  /** Scrolls to a row that isn't rendered yet. */
  onReach: (rowIndex: number) => void;
  children: ReactNode;
};

/** Moves the focus from set to set, in the order of the list. */
export const FocusGroup = ({ rows, onReach, children }: Props) => {
  const inputs = useRef(new Map<string, TextInput>());
  const awaited = useRef<string>(undefined);

  const chain = useMemo((): Chain => {
    const sets = rows.flatMap((row, rowIndex) => (row.type === 'stat' ? [{ key: getKey(row), rowIndex }] : []));
    const places = new Map(sets.map(({ key }, index) => [key, index]));
    const getNext = (place: Place) => sets[(places.get(getKey(place)) ?? sets.length) + 1];
    return {
      hasNext: (place) => Boolean(getNext(place)),
      focusNext(place) {
        const next = getNext(place);
        const input = next && inputs.current.get(next.key);
        if (input) input.focus();
        else if (next) {
          awaited.current = next.key;
          onReach(next.rowIndex);
        }
      },
      attach(place, input) {
        const key = getKey(place);
        if (!input) {
          inputs.current.delete(key);
          return;
        }
        inputs.current.set(key, input);
        if (awaited.current !== key) return;
        awaited.current = undefined;
        input.focus();
      },
    };
  }, [rows, onReach]);
  return <FocusChainContext value={chain}>{children}</FocusChainContext>;
};

type ChainedInput = Pick<TextInputProps, 'returnKeyType' | 'submitBehavior' | 'onSubmitEditing'> & {
  ref: (input: TextInput | null) => void;
};

/** Returns the props that connect the inputs of a set. The focus moves from left to right, and then to the next set. */
export const useFocusChain = (place: Place) => {
  const { attach, focusNext, hasNext } = use(FocusChainContext);
  const own = useRef<(TextInput | null)[]>([]);
  return (index: number, count: number): ChainedInput => {
    const isLast = index === count - 1;
    const goesOn = !isLast || hasNext(place);
    return {
      ref: (input) => {
        own.current[index] = input;
        if (index === 0) attach(place, input);
      },
      returnKeyType: goesOn ? 'next' : undefined,
      submitBehavior: goesOn ? 'submit' : 'blurAndSubmit',
      onSubmitEditing: () => (isLast ? focusNext(place) : own.current[index + 1]?.focus()),
    };
  };
};
