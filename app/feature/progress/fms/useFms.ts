import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { formatDate, TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { useAppSelector } from '@/core/store/select';
import { updateFms } from '@/feature/progress/fms/actions';
import type { FmsParams } from '@/feature/progress/fms/types';

/** The movement screen that a route is about. */
export const useFms = ({ id, date: openedDate }: FmsParams) => {
  const dispatch = useDispatch();
  const stored = useAppSelector(({ fms }) => fms.byId[id]);
  const inProgress = useAppSelector(({ fms }) => fms.inProgress);
  const record = useWhileLeaving(stored);

  const read = () => dispatch(updateFms(id));
  // An app that was killed comes back to the screen without having read the record.
  const readIfUnknown = useEffectEvent(() => {
    if (!stored && !inProgress) read();
  });
  useEffect(() => readIfUnknown(), []);

  const date = record?.date ?? openedDate;
  return { record, inProgress, read, date, title: formatDate(date, TITLE_DATE_FORMAT) };
};
