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

/** Follows the word that is typed in the field, and offers those whom it may mean. */
export const useMentions = (threadId: number | undefined, input: RefObject<ComposerInputHandle | null>) => {
  const canMention = useAppSelector((state) => threadId !== undefined && isMentionAvailable(threadId)(state));
  const [isOpened, setOpened] = useState(false);
  const [searchValue, setSearchValue] = useState('');
  const follow = () => {
    const { getInputValue, getCursorPosition } = input.current ?? {};
    const word = [getInputValue?.() ?? '', getCursorPosition?.() ?? 0] as const;
    const isMention = canMention && lastWordWithAt(...word);
    setOpened(isMention);
    // The list keeps its people while it closes.
    if (isMention) setSearchValue(getMentionSearchValue(...word));
  };
  return {
    follow,
    /** For a cursor that moves by itself: who closed the list doesn't get it back for that. */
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
