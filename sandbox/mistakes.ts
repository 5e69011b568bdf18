import { readFileSync } from 'node:fs';
import path from 'node:path';
import { stripVTControlCharacters } from 'node:util';

type Frame = { methodName: string; file: string; lineNumber: number; column: number };

/** Matches a line of a stack trace. Each browser has its own format. */
const FRAME = /^\s*(?:at )?(.*?)[ (@]*(https?:\/\/.+):(\d+):(\d+)\)?$/gm;
/** The number of shown lines of the stack trace. Further lines are only from libraries. */
const SHOWN = 5;

export const mistakeScript = `<script>${readFileSync(path.join(__dirname, 'pages/mistakes.js'), 'utf8')}</script>`;

/** Empty while the code has build errors. */
type Places = { stack?: Frame[]; codeFrame?: { content: string } };

const findPlaces = async (builder: string, stack: Frame[]): Promise<Places> => {
  const answer = await fetch(`${builder}/symbolicate`, { method: 'POST', body: JSON.stringify({ stack }) });
  return answer.json();
};

/** Returns an error of the page, with the lines of source code from its stack trace. */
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
