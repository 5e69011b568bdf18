import { readFileSync } from 'node:fs';
import path from 'node:path';
import { stripVTControlCharacters } from 'node:util';

type Frame = { methodName: string; file: string; lineNumber: number; column: number };

/** A line of a browser's stack, each of which writes it in a way of its own. */
const FRAME = /^\s*(?:at )?(.*?)[ (@]*(https?:\/\/.+):(\d+):(\d+)\)?$/gm;
/** More would only lead through the libraries. */
const SHOWN = 5;

export const mistakeScript = `<script>${readFileSync(path.join(__dirname, 'pages/mistakes.js'), 'utf8')}</script>`;

/** None as long as the code can't be built. */
type Places = { stack?: Frame[]; codeFrame?: { content: string } };

const findPlaces = async (builder: string, stack: Frame[]): Promise<Places> => {
  const answer = await fetch(`${builder}/symbolicate`, { method: 'POST', body: JSON.stringify({ stack }) });
  return answer.json();
};

/** What went wrong in a page, with the places in the code that its stack stands for. */
export const locateMistake = async (builder: string, { message, stack = '' }: { message: string; stack?: string }) => {
  const frames = Array.from(stack.matchAll(FRAME), ([, methodName, file, line, column]) => ({
    methodName,
    file,
    lineNumber: Number(line),
    column: Number(column),
  }));
  const { stack: places = [], codeFrame }: Places = frames.length ? await findPlaces(builder, frames) : {};
  const own = places.filter(({ file }) => file?.startsWith(path.resolve('app')));
  const lines = own.slice(0, SHOWN).map(({ methodName, file, lineNumber }) => `  ${file}:${lineNumber} ${methodName}`);
  return stripVTControlCharacters(
    [message, lines.join('\n'), own.length && codeFrame?.content].filter(Boolean).join('\n\n'),
  ).replaceAll(process.cwd() + path.sep, '');
};
