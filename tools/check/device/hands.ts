import { alertTexts, closeAlerts, pressInAlert } from './alerts';
import { callable } from './engine';
import { setAppState } from './modules';
import { happen, type Node, shown } from './screen';

/* What somebody does with the phone, and sees on it. */

export { closeAlerts };

/** Covered screens are still there. A screen reader doesn't find them either. */
const isHidden = ({ props }: Node) =>
  props.importantForAccessibility === 'no-hide-descendants' ||
  props.accessibilityElementsHidden ||
  props.display === 'none';

type Seen = { node: Node; parents: Node[] };
const look = (nodes = shown(), parents: Node[] = []): Seen[] =>
  nodes
    .filter((node) => !isHidden(node))
    .flatMap((node) => [{ node, parents }, ...look(node.children, [node, ...parents])]);

const textsOf = ({ props }: Node): string[] =>
  [props.text, props.accessibilityLabel, props.placeholder].filter((text) => typeof text === 'string' && text);
const find = (text: string) => look().findLast(({ node }) => textsOf(node).includes(text));
const need = (text: string) => {
  const found = find(text);
  if (!found) throw new Error(`"${text}" isn't on the screen, but ${texts().join(' | ')}`);
  return found;
};

export const textsInApp = () => look().flatMap(({ node }) => textsOf(node));
export const texts = () => [...textsInApp(), ...alertTexts()];
export const sees = (text: string) => texts().includes(text);

const handlersOf = ({ instance }: Node) => instance?.stateNode?.canonical?.currentProps ?? {};
export const press = (text: string) => {
  if (pressInAlert(text)) return;
  const { node, parents } = need(text);
  const button = [node, ...parents].find((one) => handlersOf(one).onClick);
  if (!button) throw new Error(`"${text}" can't be pressed`);
  happen(button, 'topClick');
};

let events = 0;
/** What is in the field after a key was pressed. */
export const type = (label: string, text: string) => {
  const { node, parents } = need(label);
  const field = [node, ...parents].find(({ name }) => name.includes('TextInput'));
  if (!field) throw new Error(`"${label}" is no field`);
  events += 1;
  happen(field, 'topChange', { text, eventCount: events });
};

/** The sandbox build asks a page's address whom to enter as. Once it has, there is no such thing any more. */
export const ask = (asked: string) => {
  const location = {
    get search() {
      Reflect.deleteProperty(globalThis, 'location');
      return asked;
    },
  };
  Object.assign(globalThis, { location });
};

let surface = 1;
export const open = () => {
  surface += 10;
  callable.AppRegistry().runApplication('main', { rootTag: surface, initialProps: {}, fabric: true });
};
/** Android ends what is on the screen, and lets the scripts live. */
export const endActivity = () => {
  setAppState('background');
  closeAlerts();
  (globalThis as any).RN$stopSurface(surface);
};
export const beginActivity = () => {
  open();
  setAppState('active');
};

/** No phone draws these. */
export const strayTexts = () =>
  look()
    .filter(({ node, parents }) => node.name === 'RCTRawText' && !/Text$|TextInput/.test(parents[0]?.name ?? ''))
    .map(({ node }) => node.props.text as string);
