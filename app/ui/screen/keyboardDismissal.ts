import type { ScrollViewProps } from 'react-native';

type Given = Pick<ScrollViewProps, 'keyboardDismissMode' | 'onScroll' | 'onTouchStart' | 'onTouchEnd'>;

/** What a list needs so that a finger that drags it puts the keyboard away. Phones do that by themselves. */
export const useKeyboardDismissal = (given: Given): Given => given;
