/* What native modules are made of, and a stand-in for all that nobody looks into. */

export class EventEmitter {
  listeners: Record<string, ((...values: unknown[]) => void)[]> = {};
  addListener(event: string, listener: (...values: unknown[]) => void) {
    this.listeners[event] = [...(this.listeners[event] ?? []), listener];
    return { remove: () => this.removeListener(event, listener) };
  }
  removeListener(event: string, listener: (...values: unknown[]) => void) {
    this.listeners[event] = this.listeners[event].filter((known) => known !== listener);
  }
  emit(event: string, ...values: unknown[]) {
    for (const listener of this.listeners[event] ?? []) listener(...values);
  }
}
export class SharedObject extends EventEmitter {
  release() {}
}

/** A promise and a record are known by these: what is neither must lack them. */
const isLacking = (key: string | symbol) => typeof key === 'symbol' || ['then', 'toJSON', '$$typeof'].includes(key);

const granted = new Set<string>();
/** Whoever is asked for a permission gives it. */
const answerPermission = (name: string) => {
  const permission = name.replace(/get|request/, '');
  if (name.includes('request')) granted.add(permission);
  return { granted: granted.has(permission), canAskAgain: true };
};

/** Whatever is asked of it: a function, a class and a record of more of the same. Only what is known differs. */
export const anything = (name: string, known: object = {}): any =>
  new Proxy(Object.assign(class extends SharedObject {}, known) as any, {
    get(made, key) {
      if (key in made || isLacking(key)) return made[key];
      made[key] = anything(`${name}.${String(key)}`);
      return made[key];
    },
    has: () => true,
    // The cast library's functions all do, whatever they are called.
    apply: () => {
      if (name.endsWith('PermissionsAsync')) return Promise.resolve(answerPermission(name));
      return /(Async|Promise)$|^RNGC/.test(name) ? Promise.resolve() : undefined;
    },
  });

export const resolving = (value?: unknown) => () => Promise.resolve(value);
