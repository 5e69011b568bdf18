/** A piece of a line that mixes plain text with links. */
export type TextPart = string | { id: string; text: string; link: string };
