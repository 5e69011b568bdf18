import { isIOS } from '../engine/world';
import type { Props } from './view';

/* Converts accessibility props to attributes. Some of these props work on only one of the systems. */

const ROLES: Record<string, string> = {
  header: 'heading',
  image: 'img',
  imagebutton: 'button',
  adjustable: 'slider',
  togglebutton: 'button',
  search: 'searchbox',
  keyboardkey: 'button',
  summary: 'region',
  none: 'presentation',
};
export const wordsOf = (props: Props): Record<string, string | undefined> => {
  const { accessibilityState: state = {}, accessibilityValue: value = {} } = props;
  const role = props.role ?? props.accessibilityRole;
  const isHidden = isIOS
    ? props.accessibilityElementsHidden
    : props.importantForAccessibility === 'no-hide-descendants';
  const say = (given: unknown) => (given === undefined || given === null ? undefined : String(given));
  const { accessibilityLabelledBy: label, accessibilityLiveRegion: live = 'none' } = isIOS ? {} : props;
  return {
    role: role && role !== 'text' ? (ROLES[role] ?? role) : undefined,
    'aria-label': say(props.accessibilityLabel),
    'aria-labelledby': Array.isArray(label) ? label.join(' ') : say(label),
    'aria-disabled': state?.disabled ? 'true' : undefined,
    'aria-selected': say(state?.selected),
    'aria-checked': say(state?.checked),
    'aria-busy': say(state?.busy),
    'aria-expanded': say(state?.expanded),
    'aria-valuemin': say(value?.min),
    'aria-valuemax': say(value?.max),
    'aria-valuenow': say(value?.now),
    'aria-valuetext': say(value?.text),
    'aria-live': live === 'none' ? undefined : say(live),
    'aria-modal': isIOS && props.accessibilityViewIsModal ? 'true' : undefined,
    'aria-hidden': isHidden ? 'true' : undefined,
    // For covered screens and screens that aren't shown yet. These don't react to touches either.
    inert: isHidden && props.pointerEvents === 'none' ? '' : undefined,
    tabindex: props.onClick || props.accessibilityActions ? '0' : undefined,
    'data-testid': say(props.testID),
    id: say(props.nativeID),
  };
};
