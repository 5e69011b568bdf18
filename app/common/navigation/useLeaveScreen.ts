import { useContext } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { leaveForms$, ScreenContext } from '@/common/navigation/unsaved';

/** Returns a function that closes the screen. It first asks about unsaved changes, also in tabs that aren't selected. */
export const useLeaveScreen = () => {
  const dispatch = useDispatch();
  const screen = useContext(ScreenContext);
  return () => {
    leaveForms$((one) => one.screen === screen).subscribe(() => dispatch(navigateBack()));
  };
};
