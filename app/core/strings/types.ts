/** A part of a text that contains links. */
export type TextPart = string | { id: string; text: string; link: string };
