import { EventEmitter } from 'expo';

export const TAB_NAVIGATION = 'TAB_NAVIGATION';

type Notice = { routeName: string };
const notices = new EventEmitter<{ [TAB_NAVIGATION]: (notice: Notice) => void }>();

/** The main tab bar reports the selected tab here. */
export const tabNavigation = { navigated: (notice: Notice) => notices.emit(TAB_NAVIGATION, notice) };

/** Returns a function that removes the handler. */
export const observe = (event: typeof TAB_NAVIGATION, handler: (notice: Notice) => void) => {
  const subscription = notices.addListener(event, handler);
  return () => subscription.remove();
};
