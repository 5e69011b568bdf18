import { useAppSelector } from '@/core/store/select';
import { MentionPopUp } from '@/feature/community/messenger/components/composer/mentions/MentionPopUp';
import { filterMentions } from '@/feature/community/messenger/selectors/mentions';

type Props = {
  threadId: number;
  isOpened: boolean;
  close: () => void;
  onMentionClick: (mentionName: string) => void;
  searchValue?: string;
};

/** Offers the users of the thread whose names match the word that is being typed. */
export const MentionPicker = ({ threadId, searchValue = '', ...rest }: Props) => (
  <MentionPopUp
    {...rest}
    mentions={useAppSelector(filterMentions(threadId, searchValue))}
    showEveryone={!searchValue}
  />
);
