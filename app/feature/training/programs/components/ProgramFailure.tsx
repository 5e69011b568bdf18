import type { ComponentProps } from 'react';
import { useDispatch } from 'react-redux';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { useAppSelector } from '@/core/store/select';
import { refreshProgramsAndPhases } from '@/feature/training/programs/actions';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** Tells why the programs or their workouts couldn't be loaded. */
export const ProgramFailure = ({ size }: Pick<ComponentProps<typeof NullScreen>, 'size'>) => {
  const dispatch = useDispatch();
  const isConnected = useAppSelector(getConnectivityInfo);
  const { Connection, SomethingWentWrong } = NullScreen.Type;
  return (
    <NullScreen
      onRetry={() => dispatch(refreshProgramsAndPhases())}
      size={size}
      type={isConnected ? SomethingWentWrong : Connection}
    />
  );
};
