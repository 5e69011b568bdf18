import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { useAppSelector } from '@/core/store/select';
import { updateBodyStatsByID } from '@/feature/progress/bodyStats/actions';
import { bodyStatsSelectors } from '@/feature/progress/bodyStats/selectors';
import type { BodyStatsParams } from '@/feature/progress/bodyStats/types';

/** The entry that a screen is about. */
export const useEntry = ({ id, date: openedDate }: BodyStatsParams) => {
  const dispatch = useDispatch();
  const stored = useAppSelector(bodyStatsSelectors.entry(id));
  const entry = useWhileLeaving(stored);

  const error = useAppSelector(bodyStatsSelectors.error(id));
  const inProgress = useAppSelector(bodyStatsSelectors.inProgress);
  const read = () => dispatch(updateBodyStatsByID(id));
  // An app that was killed comes back to the screen without having read the entry.
  const readIfUnknown = useEffectEvent(() => {
    if (!stored && !error && !inProgress) read();
  });
  useEffect(() => readIfUnknown(), []);

  const date = entry?.date ?? openedDate;
  return { entry, error, inProgress, read, date, title: formatDate(date, TITLE_DATE_FORMAT) };
};
