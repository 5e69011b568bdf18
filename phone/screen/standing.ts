import { isIOS } from '../engine/world';
import type { Props, View } from './view';

/* React Native creates no native view for a plain view until one of its props needs it (`ViewShadowNode.cpp`). When that
   changes, all child views are removed from the window and added again, and a field among them loses the keyboard. */

const NEEDING =
  /^(accessible|accessibilityElementsHidden|accessibilityViewIsModal|nativeID|removeClippedSubviews|shadowColor|transform)$/;
const HANDLERS = /^on(Click|MoveShould|Pointer|Responder|ShouldBlock|StartShould|Touch)/;
const standsByItself = (props: Props) =>
  props.collapsable === false ||
  props.display === 'none' ||
  (props.importantForAccessibility ?? 'auto') !== 'auto' ||
  (props.opacity ?? 1) !== 1 ||
  (props.overflow ?? 'visible') !== 'visible' ||
  ['none', 'box-only'].includes(props.pointerEvents) ||
  typeof props.zIndex === 'number' ||
  (!isIOS && Boolean(props.elevation)) ||
  Object.keys(props).some((name) => props[name] && (NEEDING.test(name) || HANDLERS.test(name)));

export const comeOrGo = ({ element, family }: View, before: Props, now: Props) => {
  if (!/^(RCT)?View$/.test(family.name) || standsByItself(before) === standsByItself(now)) return;
  element.querySelector('.waiting')?.classList.remove('waiting');
  element.querySelector<HTMLElement>(':focus')?.blur();
};
