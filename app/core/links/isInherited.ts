/**
 * Anyone can write a link. One that names what every object has by itself, such as "constructor", would find that in any
 * record or table of the app, so where ids and kinds come in, these names count as missing.
 */
export const isInherited = (text: string) => text in Object.prototype;
