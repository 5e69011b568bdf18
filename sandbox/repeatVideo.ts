/** The MP4 boxes that contain only other boxes. */
const PARENTS = ['moov', 'trak', 'edts', 'mdia', 'minf', 'stbl'];

type Box = { type: string; content: Buffer; boxes?: Box[] };

const readBoxes = (file: Buffer): Box[] => {
  const boxes: Box[] = [];
  for (let at = 0; at < file.length; ) {
    const length = file.readUInt32BE(at);
    const type = file.toString('latin1', at + 4, at + 8);
    const content = file.subarray(at + 8, at + length);
    boxes.push({ type, content, boxes: PARENTS.includes(type) ? readBoxes(content) : undefined });
    at += length;
  }
  return boxes;
};

const writeBox = ({ type, content, boxes }: Box): Buffer => {
  const inside = boxes ? Buffer.concat(boxes.map(writeBox)) : content;
  const head = Buffer.alloc(8);
  head.writeUInt32BE(inside.length + 8);
  head.write(type, 4, 'latin1');
  return Buffer.concat([head, inside]);
};

const numbers = (content: Buffer, from: number) =>
  Array.from({ length: Math.floor((content.length - from) / 4) }, (_, index) => content.readUInt32BE(from + index * 4));
const table = (type: string, values: number[]): Box => {
  const content = Buffer.alloc(4 + values.length * 4);
  values.forEach((value, index) => {
    content.writeUInt32BE(value, 4 + index * 4);
  });
  return { type, content };
};

const find = (boxes: Box[] = [], ...[type, ...rest]: string[]): Box | undefined => {
  const box = boxes.find((one) => one.type === type);
  return rest.length && box ? find(box.boxes, ...rest) : box;
};
/** Expands pairs of a count and a value to a list of values. */
const spread = (pairs: number[]) =>
  pairs.flatMap((count, index) => (index % 2 ? [] : Array<number>(count).fill(pairs[index + 1])));

/** Repeats the samples of a track: their durations, their times and their positions in the file. */
const repeatSamples = (samples: Box[], times: number): Box[] => {
  const rows = (type: string, from = 8) => numbers(find(samples, type)?.content ?? Buffer.alloc(0), from);
  const sizes = rows('stsz', 12);
  const chunks = rows('stco');
  const runs = rows('stsc');
  const places: number[] = [];
  chunks.forEach((start, index) => {
    const run = runs.findLastIndex((first, at) => at % 3 === 0 && first <= index + 1);
    let place = start;
    for (let count = runs[run + 1]; count > 0; count--) {
      const size = sizes[places.length];
      places.push(place);
      place += size;
    }
  });
  const again = (values: number[], step = 0) =>
    Array.from({ length: times }, (_, turn) => values.map((value) => value + turn * step)).flat();
  const each = (values: number[]) => again(values).flatMap((value) => [1, value]);
  const offsets = spread(rows('ctts'));
  const keys = rows('stss');
  const count = sizes.length * times;
  return [
    find(samples, 'stsd')!,
    table('stts', [count, ...each(spread(rows('stts')))]),
    ...(offsets.length ? [table('ctts', [count, ...each(offsets)])] : []),
    ...(keys.length ? [table('stss', [keys.length * times, ...again(keys, sizes.length)])] : []),
    table('stsc', [1, 1, 1, 1]),
    table('stsz', [0, count, ...again(sizes)]),
    table('stco', [count, ...again(places)]),
  ];
};

/** The position of the duration in the boxes that contain one. */
const lengths: Record<string, number> = { mvhd: 16, tkhd: 20, mdhd: 16, elst: 8 };

const repeatBox = (box: Box, times: number): Box => {
  if (box.type === 'stbl') return { ...box, boxes: repeatSamples(box.boxes!, times) };
  if (box.boxes) return { ...box, boxes: box.boxes.map((one) => repeatBox(one, times)) };
  const place = lengths[box.type];
  if (place === undefined) return box;
  const content = Buffer.from(box.content);
  content.writeUInt32BE(content.readUInt32BE(place) * times, place);
  return { ...box, content };
};

/**
 * Returns an MP4 video that plays the given one several times. It is hardly larger, because all repetitions use the same
 * frames.
 */
export const repeatVideo = (file: Buffer, times: number) => {
  const boxes = readBoxes(file);
  const index = boxes.find(({ type }) => type === 'moov')!;
  // The new index is added at the end, so that the positions of all other data stay the same.
  const rest = boxes.map((box) => (box === index ? { type: 'free', content: box.content } : box));
  return Buffer.concat([...rest, repeatBox(index, times)].map(writeBox));
};
