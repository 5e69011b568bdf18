import { call } from '../engine/engine';
import { phone } from '../engine/world';
import { closeAlert } from '../modules/alerts';
import { tellState } from '../modules/appState';
import { clear } from '../screen/tree';

let surface = 1;
/** Has the app draw itself into a new window. */
export const open = () => {
  surface += 10;
  call('AppRegistry').runApplication('main', { rootTag: surface, initialProps: {}, fabric: true });
};

declare global {
  /** Android ends what is on the screen, and lets the scripts live, until the app is opened again. */
  var phoneActivity: { end: () => void; begin: () => void } | undefined;
}
window.phoneActivity = {
  end: () => {
    tellState('background');
    closeAlert();
    phone.RN$stopSurface(surface);
  },
  begin: () => {
    clear();
    open();
    tellState('active');
  },
};
