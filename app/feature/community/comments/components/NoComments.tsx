import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { commentTypes } from '@/feature/community/comments/types';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { nullScreenClientCommentsText, nullScreenCommentTitle, nullScreenNutritionTrainerCommentText } =
  strings.messenger;

const forTrainers: Record<string, string> = {
  [commentTypes.DAILY_NUTRITION]: nullScreenNutritionTrainerCommentText,
};
const forClients: Record<string, string> = {
  [commentTypes.DAILY_NUTRITION]: nullScreenClientCommentsText.nutrition,
  [commentTypes.PROGRESS_PHOTO]: nullScreenClientCommentsText.photo,
  [commentTypes.BODY_STATS]: nullScreenClientCommentsText.bodyStats,
};

/** Shown if an item has no comments yet. Explains what comments on this type of item are good for. */
export const NoComments = ({ type }: { type: string }) => {
  const isTrainer = useAppSelector(User.isTrainer);
  const texts = isTrainer ? forTrainers : forClients;
  return <NullScreen text={texts[type] ?? ''} title={nullScreenCommentTitle} type={NullScreen.Type.Comment} />;
};
