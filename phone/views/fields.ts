import { isIOS } from '../engine/world';
import { happen } from '../screen/events';
import { fit, paddingOf } from '../screen/layout';
import { colorOf, textLooksOf } from '../screen/looks';
import { screen } from '../screen/size';
import { lettersOf, measureText } from '../screen/text';
import { type Kind, type Node, propsOf, type View } from '../screen/view';

/* Fields, which are the browser's own, so that fingers and keys do in them what they do in any. */

type Field = HTMLInputElement | HTMLTextAreaElement;
/**
 * How many changes the app was told, the last selection, the text that came in parts, by how much it has just grown, the
 * height of all lines, and whether Android has yet to select the text of the field that it lays out with the focus.
 */
type State = {
  events: number;
  selection?: string;
  within?: string;
  grown?: number;
  height?: number;
  isOpen?: boolean;
  selects?: boolean;
};
type FieldView = View<State>;
const fieldOf = ({ element }: FieldView) => element as unknown as Field;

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

const tellText = (view: FieldView, event: string) =>
  happen(view.family, event, { text: fieldOf(view).value, eventCount: view.state.events });
const tellChange = (view: FieldView) => {
  view.state.events += 1;
  view.box.markDirty();
  tellText(view, 'topChange');
};

/** What an iPhone makes of the last word as its field is left. The app hears of it after that. */
const corrections: Record<string, string> = { Cla: 'Clay', dya: 'day', Teh: 'The', teh: 'the', tird: 'tired' };
const correct = (view: FieldView) => {
  const { autoCorrect, keyboardType = 'default', secureTextEntry } = propsOf(view);
  if (!isIOS || autoCorrect === false || keyboardType !== 'default' || secureTextEntry) return;
  const input = fieldOf(view);
  const right = input.value.replace(/\w+$/, (word) => corrections[word] ?? word);
  if (right === input.value) return;
  input.value = right;
  tellChange(view);
};

const tellSelection = (view: FieldView) => {
  const { selectionStart, selectionEnd } = fieldOf(view);
  const said = `${selectionStart} ${selectionEnd}`;
  if (said === view.state.selection) return;
  view.state.selection = said;
  happen(view.family, 'topSelectionChange', { selection: { start: selectionStart ?? 0, end: selectionEnd ?? 0 } });
};

const press = (view: FieldView, event: KeyboardEvent) => {
  const { multiline, submitBehavior = multiline ? 'newline' : 'blurAndSubmit' } = propsOf(view);
  const { key } = event;
  if (key.length === 1 || key === 'Enter' || key === 'Backspace') happen(view.family, 'topKeyPress', { key });
  if (key !== 'Enter' || submitBehavior === 'newline') return;
  event.preventDefault();
  tellText(view, 'topSubmitEditing');
  if (submitBehavior === 'blurAndSubmit') fieldOf(view).blur();
};

/** What the app writes leaves the cursor as far from the text's end as it was. */
const write = (view: FieldView, text: string) => {
  const field = fieldOf(view);
  const grown = text.length - field.value.length;
  const place = Math.max(0, (field.selectionEnd ?? 0) + grown);
  field.value = text;
  field.setSelectionRange(place, place);
  view.state.grown = grown;
  requestAnimationFrame(() => {
    view.state.grown = 0;
  });
};

/** A phone's field gets the keyboard even while something lies over its screen, and a browser's only after that. */
const focus = (field: Field) => {
  const covered = field.closest('[inert]');
  field.classList.toggle('waiting', Boolean(covered));
  if (!covered) return field.focus({ preventScroll: true });
  const observer = new MutationObserver(() => {
    observer.disconnect();
    if (field.classList.contains('waiting')) focus(field);
  });
  observer.observe(covered, { attributeFilter: ['inert'] });
};

/** A field whose text has links or names in it gets it in parts, as a text does. */
const textIn = ({ props, children, family }: Node): string =>
  family.name === 'RCTRawText' ? String(props.text ?? '') : children.map(textIn).join('');

const field = (isTall: boolean): Kind<State> => ({
  tag: isTall ? 'textarea' : 'input',
  isLeaf: true,
  create: (view) => {
    const { element, family } = view;
    view.state.events = 0;
    element.addEventListener('input', () => tellChange(view));
    element.addEventListener('focus', () => {
      const { events } = view.state;
      // Only after that the browser puts the cursor where the finger was.
      if (!isIOS && propsOf(view).selectTextOnFocus)
        setTimeout(() => events === view.state.events && fieldOf(view).select());
      happen(family, 'topFocus');
    });
    element.addEventListener('blur', () => {
      correct(view);
      tellText(view, 'topEndEditing');
      happen(family, 'topBlur');
    });
    element.addEventListener('keydown', (event) => press(view, event));
    for (const moment of ['keyup', 'select', 'pointerup', 'input'])
      element.addEventListener(moment, () => tellSelection(view));
    fit(view.box, ({ width }) => {
      const { text, placeholder, ...look } = propsOf(view);
      const run = { ...lettersOf(look), text: String(fieldOf(view).value || text || placeholder || 'I') };
      return measureText([run], isTall ? width : Number.POSITIVE_INFINITY, screen.scale);
    });
  },
  looks: textLooksOf,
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
    const isNew = count >= view.state.events;
    const within = textIn(view.node);
    if (view.node.children.length || view.state.within) {
      if (isNew && within !== view.state.within && input.value !== within) write(view, within);
    } else if (isNew && text !== undefined && text !== null && text !== before.text && input.value !== text)
      write(view, text);
    view.state.within = within;
    input.classList.toggle('still', props.scrollEnabled === false);
    view.box.markDirty();
    if (props.selectTextOnFocus !== before.selectTextOnFocus) view.state.selects = Boolean(props.selectTextOnFocus);
    if (autoFocus && !view.state.isOpen) setTimeout(() => focus(input));
    view.state.isOpen = true;
  },
  placed: (view, isChanged) => {
    const { box, element, state } = view;
    element.style.padding = paddingOf(box);
    // Android does it once more where the field has the focus (`ReactEditText.kt`), whatever was typed since.
    if (!isIOS && isChanged && state.selects && element === document.activeElement) {
      state.selects = false;
      fieldOf(view).select();
    }
    if (!isTall) return;
    const { lineHeight, onContentSizeChange } = propsOf(view);
    element.style.lineHeight = lineHeight ? `${lineHeight}px` : '';
    const size = { width: element.clientWidth, height: element.scrollHeight };
    if (!onContentSizeChange || state.height === size.height) return;
    state.height = size.height;
    happen(view.family, 'topContentSizeChange', { contentSize: size }, 'DEFAULT');
  },
  commands: {
    focus: (view) => {
      focus(fieldOf(view));
      // An iPhone selects the text only where the app gives the focus.
      if (isIOS && propsOf(view).selectTextOnFocus) fieldOf(view).select();
    },
    blur: (view) => {
      fieldOf(view).classList.remove('waiting');
      fieldOf(view).blur();
    },
    setTextAndSelection: (view, count: number, text: string | null, start: number, last: number) => {
      if (count < view.state.events) return;
      const input = fieldOf(view);
      if (text !== null && text !== undefined && input.value !== text) {
        input.value = text;
        view.box.markDirty();
      }
      // Android obeys before it draws what belongs to the same frame, so the place was one in the text before.
      const grown = isIOS || typeof text === 'string' ? 0 : (view.state.grown ?? 0);
      if (start >= 0) input.setSelectionRange(start + grown, last + grown);
    },
  },
});
export const line = field(false);
export const lines = field(true);
