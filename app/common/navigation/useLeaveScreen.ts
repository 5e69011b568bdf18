import { useContext } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { leaveForms$, ScreenContext } from '@/common/navigation/unsaved';

/** The way out of a screen. It asks about what is being entered there, also in a tab that isn't in front. */
export const useLeaveScreen = () => {
  const dispatch = useDispatch();
  const screen = useContext(ScreenContext);
  return () => {
    leaveForms$((one) => one.screen === screen).subscribe(() => dispatch(navigateBack()));
  };
};
