type Made<Makers> = { [Key in keyof Makers]: Makers[Key] extends () => infer Value ? Value : never };

/**
 * An object whose values are created when they are first read. The modules that a value needs are evaluated only then, which
 * keeps the start of the app fast.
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
