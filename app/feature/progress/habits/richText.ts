import { crashLogger } from '@/core/errors/crashLogger';
import { readList } from '@/core/server/readList';
import { withoutNulls } from '@/core/server/withoutNulls';

type Range = { offset: number; length: number };
export type RichTextBlock = {
  key?: string;
  type: string;
  text: string;
  depth?: number;
  data?: { textAlignment?: 'left' | 'center' | 'right' };
  inlineStyleRanges?: (Range & { style: string })[];
  entityRanges?: (Range & { key: number | string })[];
};
/** A text as block editors save it. Each paragraph is a block, with ranges for its styles and links. */
export type RichText = {
  blocks: RichTextBlock[];
  entityMap?: Record<string, { data?: { url?: string } } | undefined>;
};

type Span = { text: string; styles: string[]; url?: string };

export const parseRichText = (content: string): RichText | undefined => {
  try {
    const parsed = withoutNulls(JSON.parse(content)) as Partial<RichText>;
    return { ...parsed, blocks: readList(parsed.blocks, 'type', 'text') };
  } catch (error) {
    crashLogger.log('Error parsing rich text content');
    crashLogger.recordError(error);
    return undefined;
  }
};

/** Returns the number before each block of a numbered list. Any other block ends the list. */
export const numberBlocks = (blocks: readonly Pick<RichTextBlock, 'type' | 'depth'>[]) => {
  const counts: number[] = [];
  return blocks.map(({ type, depth = 0 }) => {
    const isNumbered = type === 'ordered-list-item';
    counts.length = isNumbered ? depth + 1 : 0;
    if (!isNumbered) return undefined;
    counts[depth] = (counts[depth] ?? 0) + 1;
    return `${counts[depth]}.`;
  });
};

/**
 * Allows only links to web pages, e-mail addresses and phone numbers. Other people have written the text, and a browser would
 * run a link with "javascript:".
 */
const safe = (url?: string) => (url && /^(https?:\/\/|mailto:|tel:)/i.test(url.trim()) ? url.trim() : undefined);

/** Splits a block into parts with the same style and link. */
export const splitIntoSpans = (block: RichTextBlock, entityMap: RichText['entityMap'] = {}): Span[] => {
  const { text, inlineStyleRanges = [], entityRanges = [] } = block;
  const edges = [...inlineStyleRanges, ...entityRanges].flatMap(({ offset, length }) => [offset, offset + length]);
  const cuts = [...new Set([0, ...edges, text.length])]
    .filter((cut) => cut >= 0 && cut <= text.length)
    .sort((one, other) => one - other);
  return cuts.slice(1).map((end, index) => {
    const start = cuts[index];
    const covers = ({ offset, length }: Range) => offset <= start && offset + length >= end;
    const entity = entityRanges.find(covers);
    return {
      text: text.slice(start, end),
      styles: inlineStyleRanges.filter(covers).map(({ style }) => style),
      url: safe(entity && entityMap[entity.key]?.data?.url),
    };
  });
};
