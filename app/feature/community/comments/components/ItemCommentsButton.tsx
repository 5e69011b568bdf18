import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { openComments } from '@/feature/community/comments/actions';
import { getNumberOfComments } from '@/feature/community/comments/selectors';
import type { CommentedItem, CommentType } from '@/feature/community/comments/types';
import { CommentsButton } from '@/ui/navbar/CommentsButton';

type Props = CommentedItem & {
  type: CommentType;
  /** The number of comments when the item was loaded. */
  loaded?: number;
};

/** The comments button in the header of an item. Its number changes when somebody comments. */
export const ItemCommentsButton = ({ loaded = 0, ...item }: Props) => {
  const dispatch = useDispatch();
  const count = useAppSelector(getNumberOfComments(item.attachTo)) ?? loaded;
  return <CommentsButton count={count} onPress={() => dispatch(openComments(item))} />;
};
