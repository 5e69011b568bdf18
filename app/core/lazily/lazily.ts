type Made<Makers> = { [Key in keyof Makers]: Makers[Key] extends () => infer Value ? Value : never };

/**
 * A table whose entries are made when they are first read, so that a start pays only for those that it uses. The modules
 * that an entry is made of are evaluated then, too.
 */
export const lazily = <Makers extends Record<string, () => unknown>>(makers: Makers): Made<Makers> => {
  const table = {};
  for (const key of Object.keys(makers)) {
    Object.defineProperty(table, key, {
      configurable: true,
      enumerable: true,
      get() {
        const value = makers[key]();
        Object.defineProperty(table, key, { configurable: true, enumerable: true, writable: true, value });
        return value;
      },
    });
  }
  return table as Made<Makers>;
};
