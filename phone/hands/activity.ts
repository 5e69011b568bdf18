import { call } from '../engine/engine';
import { phone } from '../engine/world';
import { closeAlert } from '../modules/alerts';
import { changeState } from '../modules/appState';
import { clear } from '../screen/tree';

let surface = 1;
/** Starts the app in a new window. */
export const open = () => {
  surface += 10;
  call('AppRegistry').runApplication('main', { rootTag: surface, initialProps: {}, fabric: true });
};

declare global {
  /** Simulates Android closing the app's activity while its JavaScript goes on running, and the user opening the app again. */
  var phoneActivity: { end: () => void; begin: () => void } | undefined;
}
window.phoneActivity = {
  end: () => {
    changeState('background');
    closeAlert();
    phone.RN$stopSurface(surface);
  },
  begin: () => {
    clear();
    open();
    changeState('active');
  },
};
