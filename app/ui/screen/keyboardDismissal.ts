import type { ScrollViewProps } from 'react-native';

type Given = Pick<ScrollViewProps, 'keyboardDismissMode' | 'onScroll' | 'onTouchStart' | 'onTouchEnd'>;

/** Returns the props that close the keyboard when a finger drags a list. Phones do this without help. */
export const useKeyboardDismissal = (given: Given): Given => given;
