import { emit, safely } from '../engine/engine';
import { setDriver } from '../screen/events';
import { drive, release } from '../screen/tree';
import { viewOf } from '../screen/view';

/* Runs React Native's native animations: a graph of values, and the views that use them. */

type Config = Record<string, any>;
type Node = {
  config: Config;
  children: Set<number>;
  value: number;
  offset: number;
  views: Set<number>;
  isHeard?: boolean;
};
const nodes = new Map<number, Node>();

const between = (
  at: number,
  { inputRange, outputRange, extrapolateLeft, extrapolateRight, outputType }: Config,
): any => {
  let piece = 1;
  while (piece < inputRange.length - 1 && at >= inputRange[piece]) piece += 1;
  const [from, to] = [inputRange[piece - 1], inputRange[piece]];
  const [first, last] = [outputRange[piece - 1], outputRange[piece]];
  let share = to === from ? (at <= from ? 0 : 1) : (at - from) / (to - from);
  const how = share < 0 ? extrapolateLeft : share > 1 ? extrapolateRight : 'extend';
  if (how === 'identity') return at;
  if (how === 'clamp') share = Math.min(1, Math.max(0, share));
  const mix = (one: number, other: number) => one + (other - one) * share;
  if (outputType === 'color') {
    const channel = (shift: number) => Math.round(mix((first >>> shift) & 255, (last >>> shift) & 255)) << shift;
    return channel(24) | channel(16) | channel(8) | channel(0);
  }
  if (typeof first !== 'string') return mix(first, last);
  // Interpolates the numbers within a string, such as a percentage.
  const goals = last.match(/-?[\d.]+/g)?.map(Number) ?? [];
  let index = 0;
  return first.replace(/-?[\d.]+/g, (number: string) => String(mix(Number(number), goals[index++])));
};

const read = (tag: number): any => {
  const node = nodes.get(tag);
  if (!node) return 0;
  const { config } = node;
  const all = () => config.input.map(read) as number[];
  switch (config.type) {
    case 'value':
      return node.value + node.offset;
    case 'interpolation': {
      const parent = [...nodes].find(([, { children }]) => children.has(tag));
      return between(parent ? read(parent[0]) : 0, config);
    }
    case 'addition':
      return all().reduce((sum, one) => sum + one);
    case 'subtraction':
      return all().reduce((sum, one) => sum - one);
    case 'multiplication':
      return all().reduce((sum, one) => sum * one);
    case 'division':
      return all().reduce((sum, one) => sum / one);
    case 'modulus':
      return ((read(config.input) % config.modulus) + config.modulus) % config.modulus;
    case 'diffclamp': {
      const now = read(config.input);
      node.value = Math.min(config.max, Math.max(config.min, node.value + now - (config.last ?? now)));
      config.last = now;
      return node.value;
    }
    case 'color': {
      const [r, g, b, a] = ['r', 'g', 'b', 'a'].map((name) => read(config[name]));
      return (Math.round(a * 255) << 24) | (r << 16) | (g << 8) | b;
    }
    case 'transform':
      return config.transforms.map((one: Config) => ({
        [one.property]: one.type === 'static' ? one.value : read(one.nodeTag),
      }));
    case 'style':
      return Object.fromEntries(Object.entries<number>(config.style).map(([name, one]) => [name, read(one)]));
    case 'props': {
      const { style, ...rest } = config.props as Record<string, number>;
      const own = Object.fromEntries(Object.entries(rest).map(([name, one]) => [name, read(one)]));
      return { ...own, ...(style === undefined ? {} : read(style)) };
    }
  }
  return node.value;
};

const spread = (tag: number) => {
  const node = nodes.get(tag);
  if (!node) return;
  if (node.isHeard) emit('onAnimatedValueUpdate', { tag, value: node.value, offset: node.offset });
  if (node.config.type === 'tracking') follow(node.config);
  for (const view of node.views) drive(viewOf(view), read(tag));
  for (const child of node.children) spread(child);
};
const set = (tag: number, value: number) => {
  const node = nodes.get(tag);
  if (!node) return;
  node.value = value;
  spread(tag);
};

type Step = (time: number) => { value: number; isOver: boolean };
const curve = ({ type, ...config }: Config, from: number): Step => {
  if (type === 'frames') {
    const { frames, toValue } = config;
    return (time) => {
      const at = (time / 1000) * 60;
      const frame = Math.min(frames.length - 1, Math.floor(at));
      const share = frames[frame] + ((frames[frame + 1] ?? frames[frame]) - frames[frame]) * (at - frame);
      const isOver = at >= frames.length - 1;
      return { value: isOver ? toValue : from + share * (toValue - from), isOver };
    };
  }
  if (type === 'decay') {
    const { velocity, deceleration } = config;
    const rest = 1 - deceleration;
    let last = Number.NaN;
    return (time) => {
      const value = from + (velocity / rest) * (1 - Math.exp(-rest * time));
      const isOver = Math.abs(last - value) < 0.1;
      last = value;
      return { value, isOver };
    };
  }
  const {
    stiffness: k,
    damping: c,
    mass: m,
    toValue,
    overshootClamping,
    restDisplacementThreshold = 0.001,
    restSpeedThreshold = 0.001,
  } = config;
  let [value, speed, done] = [from, config.initialVelocity ?? 0, 0];
  const pull = Math.sqrt(k / m);
  const away = toValue - from;
  // React Native calculates all overdamped springs as if they were critically damped.
  const isHeavy = c >= 2 * Math.sqrt(k * m);
  const push = -speed;
  return (time) => {
    if (isHeavy) {
      const at = time / 1000;
      const left = Math.exp(-pull * at);
      value = toValue - left * (away + (push + pull * away) * at);
      speed = left * (push * (at * pull - 1) + at * away * pull * pull);
    }
    for (; !isHeavy && done < time; done += 1) {
      speed += ((-k * (value - toValue) - c * speed) / m) * 0.001;
      value += speed * 0.001;
    }
    const isPast = overshootClamping && (from < toValue ? value > toValue : value < toValue);
    const isOver =
      isPast || (Math.abs(speed) <= restSpeedThreshold && Math.abs(toValue - value) <= restDisplacementThreshold);
    return { value: isOver ? toValue : value, isOver };
  };
};

type Running = {
  node: number;
  step: Step;
  began: number;
  config: Config;
  from: number;
  rounds: number;
  onEnd?: (end: object) => void;
};
const running = new Map<number, Running>();
const finish = (id: number, finished: boolean) => {
  const one = running.get(id);
  running.delete(id);
  const { value = 0, offset = 0 } = nodes.get(one?.node ?? -1) ?? {};
  one?.onEnd?.({ finished, value, offset });
};
const tick = safely((now: number) => {
  for (const [id, one] of [...running]) {
    if (!running.has(id)) continue;
    const { value, isOver } = one.step(Math.max(0, now - one.began));
    set(one.node, value);
    if (!isOver) continue;
    one.rounds -= 1;
    if (!one.rounds) finish(id, true);
    else Object.assign(one, { began: now, step: curve(one.config, one.from) });
  }
  if (running.size) requestAnimationFrame(tick);
});
const startAnimatingNode = (id: number, node: number, config: Config, onEnd?: (end: object) => void) => {
  const from = nodes.get(node)?.value ?? 0;
  for (const [other, one] of [...running]) if (one.node === node) finish(other, false);
  if (!running.size) requestAnimationFrame(tick);
  running.set(id, {
    node,
    config,
    from,
    onEnd,
    step: curve(config, from),
    began: performance.now(),
    rounds: config.iterations ?? 1,
  });
};
const follow = ({ animationId, animationConfig, toValue, value }: Config) =>
  startAnimatingNode(animationId, value, { ...animationConfig, toValue: read(toValue) });

type Mapping = { nativeEventPath: string[]; animatedValueTag: number };
const drivers: { view: number; event: string; mapping: Mapping }[] = [];
const plain = (event: string) => event.replace(/^(on|top)/, '');
setDriver((view, event, value) => {
  for (const one of drivers) {
    if (one.view !== view || plain(one.event) !== plain(event)) continue;
    const found = one.mapping.nativeEventPath.reduce((at: any, name) => at?.[name], value);
    if (typeof found === 'number') set(one.mapping.animatedValueTag, found);
  }
  // Tells the app's JavaScript to read the current positions of views that moved with the scrolling.
  if (event === 'topMomentumScrollEnd' && drivers.some((one) => one.view === view))
    emit('onUserDrivenAnimationEnded', { tags: [] });
});

const onNode =
  (change: (node: Node, ...values: any[]) => void) =>
  (tag: number, ...values: unknown[]) => {
    const node = nodes.get(tag);
    if (node) change(node, ...values);
  };
export const animations = {
  createAnimatedNode: (tag: number, config: Config) =>
    void nodes.set(tag, {
      config,
      children: new Set(),
      value: config.value ?? 0,
      offset: config.offset ?? 0,
      views: new Set(),
    }),
  updateAnimatedNodeConfig: onNode((node, config: Config) => Object.assign(node, { config })),
  getValue: (tag: number, callback: (value: number) => void) => callback(read(tag)),
  startListeningToAnimatedNodeValue: onNode((node) => Object.assign(node, { isHeard: true })),
  stopListeningToAnimatedNodeValue: onNode((node) => Object.assign(node, { isHeard: false })),
  connectAnimatedNodes: onNode((node, child: number) => node.children.add(child)),
  disconnectAnimatedNodes: onNode((node, child: number) => node.children.delete(child)),
  startAnimatingNode,
  stopAnimation: (id: number) => finish(id, false),
  setAnimatedNodeValue: (tag: number, value: number) => {
    for (const [id, one] of [...running]) if (one.node === tag) finish(id, false);
    set(tag, value);
  },
  setAnimatedNodeOffset: (tag: number, offset: number) => {
    onNode((node) => Object.assign(node, { offset }))(tag);
    spread(tag);
  },
  flattenAnimatedNodeOffset: onNode((node) => Object.assign(node, { value: node.value + node.offset, offset: 0 })),
  extractAnimatedNodeOffset: onNode((node) => Object.assign(node, { offset: node.value + node.offset, value: 0 })),
  connectAnimatedNodeToView: (tag: number, view: number) => {
    nodes.get(tag)?.views.add(view);
    drive(viewOf(view), read(tag));
  },
  disconnectAnimatedNodeFromView: (tag: number, view: number) => {
    nodes.get(tag)?.views.delete(view);
    release(viewOf(view), Object.keys(read(tag)));
  },
  dropAnimatedNode: (tag: number) => void nodes.delete(tag),
  addAnimatedEventToView: (view: number, event: string, mapping: Mapping) =>
    void drivers.push({ view, event, mapping }),
  removeAnimatedEventFromView: (view: number, event: string, tag: number) => {
    const index = drivers.findIndex(
      (one) => one.view === view && one.event === event && one.mapping.animatedValueTag === tag,
    );
    if (index >= 0) drivers.splice(index, 1);
  },
};
