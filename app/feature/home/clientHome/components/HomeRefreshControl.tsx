import { type ComponentProps, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { isHomeLoading } from '@/feature/home/clientHome/selectors';
import { refreshDashboard } from '@/feature/progress/progressTiles/actions';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';

/**
 * Reloads the home screen when the user pulls it down. It is a separate component, because otherwise each change of the loading
 * state would render the whole list.
 */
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
