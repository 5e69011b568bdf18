/**
 * True for names that every object has, such as "constructor". Anybody can write a link with such a name, and looking it up in
 * an object would find something. So treat such ids and types in links as missing.
 */
export const isInherited = (text: string) => text in Object.prototype;
