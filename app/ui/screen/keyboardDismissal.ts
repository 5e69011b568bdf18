import type { ScrollViewProps } from 'react-native';

type Given = Pick<ScrollViewProps, 'keyboardDismissMode' | 'onScroll' | 'onTouchStart' | 'onTouchEnd'>;

/** Only browsers need changes here: phones already close the keyboard when a finger drags a list. */
export const useKeyboardDismissal = (given: Given): Given => given;
