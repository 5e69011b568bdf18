import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { fetchClientDashData, refreshDashboard } from '@/feature/progress/progressTiles/actions';
import { isTodoInProgress } from '@/feature/progress/progressTiles/selectors';

/** Loads what a home shows when it first shows, and again when it is pulled down. */
export const useHomeData = () => {
  const dispatch = useDispatch();
  const isLoading = useAppSelector((state) => state.calendar.isLoading || isTodoInProgress(state));
  const [pull, setPull] = useState<'none' | 'asked' | 'loading'>('none');
  if (pull === 'asked' && isLoading) setPull('loading');
  if (pull === 'loading' && !isLoading) setPull('none');

  // The calendar is loaded at every start.
  useEffect(() => {
    dispatch(fetchClientDashData());
  }, [dispatch]);
  const refresh = () => {
    setPull('asked');
    dispatch(refreshDashboard(true));
  };
  return { isLoading, refreshing: pull !== 'none', refresh };
};
