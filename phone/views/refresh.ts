import { happen } from '../screen/events';
import { propsOf, type View } from '../screen/view';

/** How far a finger pulls a list down from its top until it is loaded anew. */
const FULL_PULL = 150;
/** Milliseconds after which a wheel isn't turned any more. */
const REST = 200;

/** An iPhone has the control within the list, Android around it. */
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
