type Part = [name: string, total?: string];

/** Builds the list of single amounts. Leaves out the ones that are missing. */
export const partsOf = (parts: (Part | false | '' | 0 | undefined)[]) =>
  parts.flatMap((part) => {
    const [name, total] = part || [''];
    return total ? [{ name, total }] : [];
  });
