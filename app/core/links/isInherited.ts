/**
 * True for words such as "constructor", which every JavaScript object has as a property. Treat such an id or type in a
 * link as missing: otherwise looking it up in an object would find that property instead of nothing.
 */
export const isInherited = (text: string) => text in Object.prototype;
