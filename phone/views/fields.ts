import { isIOS } from '../engine/world';
import { happen } from '../screen/events';
import { fit, paddingOf } from '../screen/layout';
import { colorOf, textLooksOf } from '../screen/looks';
import { screen } from '../screen/size';
import { lettersOf, measureText } from '../screen/text';
import { type Kind, type Node, propsOf, type View } from '../screen/view';

/* Text fields. They are the browser's own, so that touches and keys work as usual. */

type Field = HTMLInputElement | HTMLTextAreaElement;
/**
 * The state of a field: the number of changes reported to the app, the last selection, the text that came as child nodes, the
 * change in length by the last update, the height of the content, whether the field has been rendered, and whether Android
 * still has to select its text after the next layout.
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

/** The padding of Android's default theme, which applies unless the style sets another one. */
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

const reportText = (view: FieldView, event: string) =>
  happen(view.family, event, { text: fieldOf(view).value, eventCount: view.state.events });
const reportChange = (view: FieldView) => {
  view.state.events += 1;
  view.box.markDirty();
  reportText(view, 'topChange');
};

/** The words that an iPhone corrects when a field loses the focus. The app gets the corrected text after that. */
const corrections: Record<string, string> = { Cla: 'Clay', dya: 'day', Teh: 'The', teh: 'the', tird: 'tired' };
const correct = (view: FieldView) => {
  const { autoCorrect, keyboardType = 'default', secureTextEntry } = propsOf(view);
  if (!isIOS || autoCorrect === false || keyboardType !== 'default' || secureTextEntry) return;
  const input = fieldOf(view);
  const right = input.value.replace(/\w+$/, (word) => corrections[word] ?? word);
  if (right === input.value) return;
  input.value = right;
  reportChange(view);
};

const reportSelection = (view: FieldView) => {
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
  reportText(view, 'topSubmitEditing');
  if (submitBehavior === 'blurAndSubmit') fieldOf(view).blur();
};

/** Writes a text from the app into the field. The cursor keeps its distance from the end of the text. */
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

/**
 * Focuses a field. On a phone, a field can get the keyboard while its screen is covered. In a browser that has to wait until
 * the screen is uncovered.
 */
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

/** The text in a node's children. A field gets its text that way if it contains links or names. */
const textIn = ({ props, children, family }: Node): string =>
  family.name === 'RCTRawText' ? String(props.text ?? '') : children.map(textIn).join('');

const field = (isTall: boolean): Kind<State> => ({
  tag: isTall ? 'textarea' : 'input',
  isLeaf: true,
  create: (view) => {
    const { element, family } = view;
    view.state.events = 0;
    element.addEventListener('input', () => reportChange(view));
    element.addEventListener('focus', () => {
      const { events } = view.state;
      // The browser moves the cursor to the touched position after this event, so select the text later.
      if (!isIOS && propsOf(view).selectTextOnFocus)
        setTimeout(() => events === view.state.events && fieldOf(view).select());
      happen(family, 'topFocus');
    });
    element.addEventListener('blur', () => {
      correct(view);
      reportText(view, 'topEndEditing');
      happen(family, 'topBlur');
    });
    element.addEventListener('keydown', (event) => press(view, event));
    for (const moment of ['keyup', 'select', 'pointerup', 'input'])
      element.addEventListener(moment, () => reportSelection(view));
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
    // Ignore the app's text if the user has typed since.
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
    // Android selects the text again after a layout of the focused field (`ReactEditText.kt`), even if the user has typed
    // since.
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
      // An iPhone selects the text only if the app has set the focus.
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
      // Android runs this command before it renders the text of the same frame, so the position refers to the old text.
      const grown = isIOS || typeof text === 'string' ? 0 : (view.state.grown ?? 0);
      if (start >= 0) input.setSelectionRange(start + grown, last + grown);
    },
  },
});
export const line = field(false);
export const lines = field(true);
