import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { useAppSelector } from '@/core/store/select';
import { updateCardio } from '@/feature/training/cardio/actions';

/** The activity that a screen is about. */
export const useCardioEntry = ({ id, title }: { id: string; title: string }) => {
  const dispatch = useDispatch();
  const stored = useAppSelector(({ cardio }) => cardio.cardioById[Number(id)]);
  const entry = useWhileLeaving(stored);
  const error = useAppSelector(({ cardio }) => cardio.error);
  const inProgress = useAppSelector(({ cardio }) => cardio.inProgress);

  const read = () => dispatch(updateCardio(id));
  // An app that was killed comes back to the screen without having read the activity.
  const readIfUnknown = useEffectEvent(() => {
    if (!stored && !error && !inProgress) read();
  });
  useEffect(() => readIfUnknown(), []);

  return { entry, error, inProgress, read, title: entry ? formatDate(entry.date, TITLE_DATE_FORMAT) : title };
};
