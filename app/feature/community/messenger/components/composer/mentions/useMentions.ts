import { type RefObject, useCallback, useState } from 'react';
import { useAppSelector } from '@/core/store/select';
import {
  getMentionSearchValue,
  lastWordWithAt,
  putMention,
} from '@/feature/community/messenger/components/composer/mentions/mentionText';
import { isMentionAvailable } from '@/feature/community/messenger/selectors/threads';
import type { ComposerInputHandle } from '@/ui/conversation/composer/ComposerInput';

const beginMention = (before: string, after: string): [string, string] => [
  `${before}${/\S$/.test(before) ? ' ' : ''}@`,
  after,
];

/** Watches the word that is being typed in the text field, and offers users whose names match it. */
export const useMentions = (threadId: number | undefined, input: RefObject<ComposerInputHandle | null>) => {
  const canMention = useAppSelector((state) => threadId !== undefined && isMentionAvailable(threadId)(state));
  const [isOpened, setOpened] = useState(false);
  const [searchValue, setSearchValue] = useState('');
  const follow = () => {
    const { getInputValue, getCursorPosition } = input.current ?? {};
    const word = [getInputValue?.() ?? '', getCursorPosition?.() ?? 0] as const;
    const isMention = canMention && lastWordWithAt(...word);
    setOpened(isMention);
    // Keeps the search value when the list closes, so that the names don't change during the animation.
    if (isMention) setSearchValue(getMentionSearchValue(...word));
  };
  return {
    follow,
    /** Called when the cursor moves without typing. This must not open a list that the user has closed. */
    followOpened: () => isOpened && follow(),
    onMentionButtonClick: useCallback(() => input.current?.writeAtCursor(beginMention), [input]),
    picker: {
      isOpened,
      searchValue,
      close: () => setOpened(false),
      onMentionClick: (name: string) => input.current?.writeAtCursor(putMention(name)),
    },
  };
};
