import { findPermission } from './permissions';

/* The building blocks of the simulated native modules, and a placeholder for modules whose results aren't needed. */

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

/** True for keys by which code recognizes promises and React elements. A placeholder must not have them. */
const isLacking = (key: string | symbol) => typeof key === 'symbol' || ['then', 'toJSON', '$$typeof'].includes(key);

const refuse = () => {
  throw new Error('Cannot use shared object that was already released');
};
const released = new Proxy(EventEmitter.prototype, {
  get: (known, key) => (key in known || isLacking(key) ? Reflect.get(known, key) : refuse()),
  set: refuse,
});
/** An object of a native module. After its release, every call throws an error. */
export class SharedObject extends EventEmitter {
  release() {
    Object.setPrototypeOf(this, released);
  }
}

/**
 * Creates a placeholder that works as a function, a class and an object. Each of its properties is another placeholder, except
 * those in `known`.
 */
export const anything = (name: string, known: object = {}): any =>
  new Proxy(Object.assign(class extends SharedObject {}, known) as any, {
    get(made, key) {
      if (key in made || isLacking(key)) return made[key];
      const inner = String(key);
      made[key] = findPermission(name, inner) ?? anything(`${name}.${inner}`);
      return made[key];
    },
    has: () => true,
    // All functions of the cast library return promises, whatever their names are.
    apply: () => (/(Async|Promise)$|^RNGC/.test(name) ? Promise.resolve() : undefined),
  });

export const resolving = (value?: unknown) => () => Promise.resolve(value);
