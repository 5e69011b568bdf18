const entities: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };

const characterOf = (code: number) => (code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : undefined);

/** Decodes the character references in the titles of web pages, such as "Fish &amp; chips". */
export const decode = (text: string) =>
  text.replace(/&(?:#x([\da-f]+)|#(\d+)|(lt|gt|amp|quot|apos));/gi, (reference, hex, decimal, name) => {
    if (name) return entities[name] ?? reference;
    return characterOf(hex ? Number.parseInt(hex, 16) : Number(decimal)) ?? reference;
  });
