type Part = [name: string, total?: string];

/** What an amount consists of, without the parts that don't apply. */
export const partsOf = (parts: (Part | false | '' | 0 | undefined)[]) =>
  parts.flatMap((part) => {
    const [name, total] = part || [''];
    return total ? [{ name, total }] : [];
  });
