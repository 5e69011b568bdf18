import { isIOS } from '../engine/world';
import { happen } from '../screen/events';
import { fit } from '../screen/layout';
import { colorOf, textLooksOf } from '../screen/looks';
import { screen } from '../screen/size';
import { measureText, SYSTEM } from '../screen/text';
import { type Kind, type Node, propsOf, type View } from '../screen/view';

/* Fields, which are the browser's own, so that fingers and keys do in them what they do in any. */

type Field = HTMLInputElement | HTMLTextAreaElement;
const fieldOf = ({ element }: View) => element as unknown as Field;

/** What Android's own theme puts around a field's text, unless its style says otherwise. */
const PADDING = isIOS ? [0, 0, 0, 0] : [4, 10, 4, 11];
const SIDES = ['Left', 'Top', 'Right', 'Bottom'];
const TYPES: Record<string, string> = {
  'email-address': 'email',
  numeric: 'numeric',
  'number-pad': 'numeric',
  'decimal-pad': 'decimal',
  'phone-pad': 'tel',
  url: 'url',
  'web-search': 'search',
};

const tell = (view: View, event: string, value: object = {}) => happen(view.family, event, value);
const selectionOf = (field: Field) => ({ start: field.selectionStart ?? 0, end: field.selectionEnd ?? 0 });

const tellChange = (view: View) => {
  const { value: text } = fieldOf(view);
  view.state.events = (view.state.events ?? 0) + 1;
  view.box.markDirty();
  tell(view, 'topChange', { text, eventCount: view.state.events });
};
const tellSelection = (view: View) => {
  const selection = selectionOf(fieldOf(view));
  const said = `${selection.start} ${selection.end}`;
  if (said === view.state.selection) return;
  view.state.selection = said;
  tell(view, 'topSelectionChange', { selection });
};
const end = (view: View) =>
  tell(view, 'topEndEditing', { text: fieldOf(view).value, eventCount: view.state.events ?? 0 });

const press = (view: View, event: KeyboardEvent) => {
  const { multiline, submitBehavior = multiline ? 'newline' : 'blurAndSubmit' } = propsOf(view);
  const { key } = event;
  if (key.length === 1 || key === 'Enter' || key === 'Backspace') tell(view, 'topKeyPress', { key });
  if (key !== 'Enter' || submitBehavior === 'newline') return;
  event.preventDefault();
  tell(view, 'topSubmitEditing', { text: fieldOf(view).value, eventCount: view.state.events ?? 0 });
  if (submitBehavior === 'blurAndSubmit') fieldOf(view).blur();
};

/** A phone's field gets the keyboard even while something lies over its screen, and a browser's only after that. */
const focus = (field: Field) => {
  const covered = field.closest('[inert]');
  if (!covered) return field.focus({ preventScroll: true });
  const observer = new MutationObserver(() => {
    observer.disconnect();
    focus(field);
  });
  observer.observe(covered, { attributeFilter: ['inert'] });
};

/** A field whose text has links or names in it gets it in parts, as a text does. */
const textIn = ({ props, children, family }: Node): string =>
  family.name === 'RCTRawText' ? String(props.text ?? '') : children.map(textIn).join('');

const field = (isTall: boolean): Kind => ({
  tag: isTall ? 'textarea' : 'input',
  isLeaf: true,
  create: (view) => {
    const { element } = view;
    element.addEventListener('input', () => tellChange(view));
    element.addEventListener('focus', () => tell(view, 'topFocus'));
    element.addEventListener('blur', () => {
      end(view);
      tell(view, 'topBlur');
    });
    element.addEventListener('keydown', (event) => press(view, event));
    for (const moment of ['keyup', 'select', 'pointerup', 'input'])
      element.addEventListener(moment, () => tellSelection(view));
    fit(view.box, ({ width }) => {
      const {
        placeholder,
        fontFamily = SYSTEM,
        fontSize = 14,
        fontWeight = '400',
        letterSpacing = 0,
        lineHeight,
        text,
      } = propsOf(view);
      const shown = fieldOf(view).value || text || placeholder || 'I';
      const run = {
        text: String(shown),
        face: fontFamily,
        weight: fontWeight,
        size: fontSize,
        spacing: letterSpacing,
        lineHeight,
      };
      return measureText([run], isTall ? width : Number.POSITIVE_INFINITY, screen.scale);
    });
  },
  looks: (props) => ({
    fontFamily: 'System',
    fontSize: '14px',
    ...Object.fromEntries(Object.entries(textLooksOf(props)).filter(([, value]) => value !== '')),
  }),
  words: (props) => ({
    placeholder: props.placeholder ?? undefined,
    inputmode: TYPES[props.keyboardType],
    enterkeyhint: props.returnKeyType,
    maxlength: props.maxLength === undefined || props.maxLength === null ? undefined : String(props.maxLength),
    readonly: props.editable === false ? '' : undefined,
    type: isTall ? undefined : props.secureTextEntry ? 'password' : 'text',
    autocomplete: 'off',
  }),
  update: (view, before) => {
    const { text, mostRecentEventCount: count = 0, placeholderTextColor, autoFocus, ...props } = propsOf(view);
    const input = fieldOf(view);
    SIDES.forEach((side, edge) => {
      const across = side === 'Left' || side === 'Right' ? 'paddingHorizontal' : 'paddingVertical';
      if ((props[`padding${side}`] ?? props[across] ?? props.padding) === undefined)
        view.box.setPadding(edge, PADDING[edge]);
    });
    input.style.setProperty('--placeholder', colorOf(placeholderTextColor) ?? '');
    // What was typed since is newer.
    const isNew = count >= (view.state.events ?? 0);
    const within = textIn(view.node);
    if (view.node.children.length || view.state.hasParts) {
      if (isNew && within !== view.state.within && input.value !== within) input.value = within;
    } else if (isNew && text !== undefined && text !== null && text !== before.text && input.value !== text)
      input.value = text;
    Object.assign(view.state, { within, hasParts: view.node.children.length > 0 });
    input.classList.toggle('still', props.scrollEnabled === false);
    view.box.markDirty();
    if (autoFocus && !view.state.isOpen) setTimeout(() => focus(input));
    view.state.isOpen = true;
  },
  placed: (view) => {
    const { box, element, state } = view;
    element.style.padding = [1, 2, 3, 0].map((edge) => `${box.getComputedPadding(edge)}px`).join(' ');
    if (!isTall) return;
    const { lineHeight, onContentSizeChange } = propsOf(view);
    element.style.lineHeight = lineHeight ? `${lineHeight}px` : '';
    const size = { width: element.clientWidth, height: element.scrollHeight };
    if (!onContentSizeChange || state.height === size.height) return;
    state.height = size.height;
    queueMicrotask(() => happen(view.family, 'topContentSizeChange', { contentSize: size }, 'DEFAULT'));
  },
  commands: {
    focus: (view) => focus(fieldOf(view)),
    blur: (view) => fieldOf(view).blur(),
    setTextAndSelection: (view, count: number, text: string | null, start: number, last: number) => {
      if (count < (view.state.events ?? 0)) return;
      const input = fieldOf(view);
      if (text !== null && text !== undefined && input.value !== text) {
        input.value = text;
        view.box.markDirty();
      }
      if (start >= 0) input.setSelectionRange(start, last);
    },
  },
});
export const line = field(false);
export const lines = field(true);
