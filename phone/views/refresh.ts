import { happen } from '../screen/events';
import { propsOf, type View } from '../screen/view';

/** In points. How far the user must pull down a list from its top to refresh it. */
const FULL_PULL = 150;
/** In milliseconds. After this time without an event, the wheel has stopped. */
const REST = 200;

/** Finds the refresh control. On an iPhone it is inside the list, on Android around it. */
const controlOf = ({ parent, children }: View) =>
  [parent, ...children].find((view) => view && /Refresh/.test(view.family.name));

export const refreshWhenPulled = (list: View) => {
  const { element } = list;
  let pull = 0;
  let isPull = false;
  const begin = () => {
    pull = 0;
    isPull = element.scrollTop <= 0;
  };
  const end = () => {
    const control = controlOf(list);
    if (!isPull || pull < FULL_PULL || !control) return;
    const { refreshing, enabled } = propsOf(control);
    if (!refreshing && enabled !== false) happen(control.family, 'topRefresh');
  };

  let start = 0;
  const options = { passive: true };
  const touchStart = ({ touches }: TouchEvent) => {
    begin();
    start = touches[0].clientY;
  };
  const touchMove = ({ touches }: TouchEvent) => {
    pull = touches[0].clientY - start;
  };
  element.addEventListener('touchstart', touchStart, options);
  element.addEventListener('touchmove', touchMove, options);
  element.addEventListener('touchend', end);

  let turning: ReturnType<typeof setTimeout> | undefined;
  const turn = ({ deltaY }: WheelEvent) => {
    if (!turning) begin();
    clearTimeout(turning);
    pull -= deltaY;
    turning = setTimeout(() => {
      turning = undefined;
      end();
    }, REST);
  };
  element.addEventListener('wheel', turn, options);
};
