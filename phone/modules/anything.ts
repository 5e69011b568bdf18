import { findPermission } from './permissions';

/* What native modules are made of, and a stand-in for all that nobody looks into. */

type Listener = (...values: unknown[]) => void;
export class EventEmitter {
  listeners: Record<string, Listener[]> = {};
  addListener(event: string, listener: Listener) {
    this.listeners[event] = [...(this.listeners[event] ?? []), listener];
    return { remove: () => this.removeListener(event, listener) };
  }
  removeListener(event: string, listener: Listener) {
    this.listeners[event] = (this.listeners[event] ?? []).filter((known) => known !== listener);
  }
  emit(event: string, ...values: unknown[]) {
    for (const listener of this.listeners[event] ?? []) listener(...values);
  }
}

/** A promise and a record are known by these: what is neither must lack them. */
const isLacking = (key: string | symbol) => typeof key === 'symbol' || ['then', 'toJSON', '$$typeof'].includes(key);

const refuse = () => {
  throw new Error('Cannot use shared object that was already released');
};
const released = new Proxy(EventEmitter.prototype, {
  get: (known, key) => (key in known || isLacking(key) ? Reflect.get(known, key) : refuse()),
  set: refuse,
});
/** Once it is released, it takes no more calls. */
export class SharedObject extends EventEmitter {
  release() {
    Object.setPrototypeOf(this, released);
  }
}

/** Whatever is asked of it: a function, a class and a record of more of the same. Only what is known differs. */
export const anything = (name: string, known: object = {}): any =>
  new Proxy(Object.assign(class extends SharedObject {}, known) as any, {
    get(made, key) {
      if (key in made || isLacking(key)) return made[key];
      const inner = String(key);
      made[key] = findPermission(name, inner) ?? anything(`${name}.${inner}`);
      return made[key];
    },
    has: () => true,
    // The cast library's functions all do, whatever they are called.
    apply: () => (/(Async|Promise)$|^RNGC/.test(name) ? Promise.resolve() : undefined),
  });

export const resolving = (value?: unknown) => () => Promise.resolve(value);
