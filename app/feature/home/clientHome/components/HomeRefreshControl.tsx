import { type ComponentProps, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { isHomeLoading } from '@/feature/home/clientHome/selectors';
import { refreshDashboard } from '@/feature/progress/progressTiles/actions';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';

/** Loads a home again when it is pulled down. By itself, since the list would be drawn whole whenever something loads. */
export const HomeRefreshControl = (props: Partial<ComponentProps<typeof RefreshTintedControl>>) => {
  const dispatch = useDispatch();
  const isLoading = useAppSelector(isHomeLoading);
  const [pull, setPull] = useState<'none' | 'asked' | 'loading'>('none');
  if (pull === 'asked' && isLoading) setPull('loading');
  if (pull === 'loading' && !isLoading) setPull('none');
  const refresh = () => {
    setPull('asked');
    dispatch(refreshDashboard(true));
  };
  return <RefreshTintedControl {...props} onRefresh={refresh} refreshing={pull !== 'none'} />;
};
