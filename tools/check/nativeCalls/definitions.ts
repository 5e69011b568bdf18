/**
 * Reads the definitions in Expo's native modules from their Kotlin and Swift code: functions, and the types of their
 * parameters.
 */
import { readFileSync } from 'node:fs';
import { findOutside, split, within, withoutComments } from './brackets';
import type { Library, System } from './linked';

export type NativeFunction = {
  name: string;
  /** The class to which the method belongs. */
  owner?: string;
  /** The types of the parameters, as written in the source. Missing if they are unknown. */
  takes?: string[];
};

/** A type that a library defines: an alias, an enum of strings or numbers, or a record. */
export type NativeType =
  { alias: string } | { values: string[] } | { isNumber: true } | { fields: Map<string, string> };

export type Definitions = { modules: string[]; functions: NativeFunction[]; types: Map<string, NativeType> };

const typeOf = (parameter: string) => /^[^:]*:\s*([\s\S]+?)(?:\s*=[^>][\s\S]*)?$/.exec(parameter)?.[1].trim() ?? 'Any';

/** The types before `in` in `{ (name: String) in … }`. */
const readSwiftClosure = (closure: string) => {
  const head = /^\s*(?:@\w+\s*)?(?:\[[^\]]*\]\s*)?\(/.exec(closure);
  if (!head) return /^\s*\w+\s+in\b|\$0/.test(closure) ? undefined : [];
  const parameters = within(closure, head[0].length - 1);
  const rest = closure.slice(head[0].length + parameters.length + 1);
  return /^[\s\S]{0,80}?\bin\b/.test(rest) ? split(parameters).map(typeOf) : [];
};

/**
 * The types before the arrow in `{ name: String -> … }`. If there is a statement before an arrow, the closure has no
 * parameters.
 */
const readKotlinClosure = (closure: string) => {
  const parameters = split(closure.slice(0, Math.max(0, findOutside(closure, '->'))));
  return parameters.every((one) => /^\w+\s*(:|$)/.test(one)) ? parameters.map(typeOf) : [];
};

/** Reads the parameters of a function definition, which contains either a closure or the name of a method. */
const readParameters = (system: System, text: string, named: string, rest: string) => {
  const method = /(?:::|self\.|Self\.)\s*(\w+)\s*$/.exec(named)?.[1];
  if (method) {
    const at = text.search(new RegExp(`\\b(?:fun|func)\\s+(?:<[^>]*>\\s*)?${method}\\s*\\(`));
    return at < 0 ? undefined : split(within(text, text.indexOf('(', at))).map(typeOf);
  }
  const start = /^\s*(?:Coroutine\s*)?\{/.exec(rest);
  if (!start) return undefined;
  const closure = within(rest, start[0].length - 1);
  return system === 'ios' ? readSwiftClosure(closure) : readKotlinClosure(closure);
};

const readEnum = (system: System, head: string): NativeType => {
  if (/:\s*Int\b/.test(head.split('{')[0])) return { isNumber: true };
  const body = head.includes('{') ? within(head, head.indexOf('{')) : '';
  if (system === 'android')
    return { values: [...body.split(';')[0].matchAll(/\w+\s*\(\s*"([^"]*)"/g)].map((one) => one[1]) };
  const cases = [...body.matchAll(/^\s*case\s+([^\n(:]+)$/gm)].flatMap((one) => one[1].split(','));
  return { values: cases.map((one) => /"([^"]*)"/.exec(one)?.[1] ?? one.split('=')[0].trim().replaceAll('`', '')) };
};

const aField = /@Field(?:\(([^)]*)\))?(?:\s*@\w+(?:\([^)]*\))?)*\s*(?:\w+\s+)*?(?:val|var)\s+(\w+)\s*:\s*([^\n=]+)/g;

/** Reads the fields of a record. In Kotlin they are in round or in curly brackets. */
const readRecord = (system: System, head: string): NativeType => {
  const start = head.search(system === 'ios' ? /\{/ : /[({]/);
  const fields = [...(start < 0 ? '' : within(head, start)).matchAll(aField)];
  return {
    fields: new Map(
      fields.map(([, key, name, type]) => [/"([^"]+)"/.exec(key ?? '')?.[1] ?? name, type.replace(/[,\s]+$/, '')]),
    ),
  };
};

const readTypes = (system: System, text: string) => {
  const types: [string, NativeType][] = [];
  for (const [, name, alias] of text.matchAll(/typealias\s+(\w+)(?:<[^>]*>)?\s*=\s*([^\n]+)/g))
    types.push([name, { alias }]);
  for (const { 1: kind, 2: name, index } of text.matchAll(/\b(enum class|enum|class|struct)\s+(\w+)/g)) {
    const head = text.slice(index);
    const itself = head.slice(0, 4000).split('{')[0];
    if (kind.startsWith('enum') && itself.includes('Enumerable')) types.push([name, readEnum(system, head)]);
    else if (/\bRecord\b/.test(itself)) types.push([name, readRecord(system, head)]);
  }
  return types;
};

const readFunctions = (system: System, text: string) => {
  const classes = [...text.matchAll(/\bClass\s*(?:<(\w+)>)?\s*\(([^)]*)\)\s*\{/g)].map((found) => {
    const start = found.index + found[0].length - 1;
    const name = /"(\w+)"/.exec(found[2]) ?? /(\w+)(?:::class|\.self)/.exec(found[2]);
    return { start, end: start + within(text, start).length, name: name?.[1] ?? found[1] };
  });
  const read = (name: string, at: number, named: string, rest: string, isOfClass: boolean): NativeFunction => {
    const owner = classes.find(({ start, end }) => at > start && at < end)?.name;
    const takes = readParameters(system, text, named, rest)?.filter(
      (type) => !/^(expo\.modules\.kotlin\.)?Promise$/.test(type),
    );
    // The first parameter of a method is its own object.
    return { name, owner, takes: owner && !isOfClass ? takes?.slice(1) : takes };
  };
  const functions = [...text.matchAll(/\b(Static)?(?:Async)?Function\s*(?:<[^(]*>)?\s*\(/g)].flatMap((found) => {
    const start = found.index + found[0].length - 1;
    const named = within(text, start);
    const name = /^\s*"([^"]+)"/.exec(named)?.[1];
    return name ? read(name, found.index, named, text.slice(start + named.length + 2), Boolean(found[1])) : [];
  });
  const constructors = [...text.matchAll(/\bConstructor\s*(?=\{)/g)].map((found) =>
    read('constructor', found.index, '', text.slice(found.index + found[0].length), true),
  );
  return [...functions, ...constructors];
};

/** The names of Expo's modules. The source contains either the name or a constant with the name. */
export const readModuleNames = (text: string) =>
  [...text.matchAll(/\bName\(\s*(?:"(\w+)"|(?:Self\.)?(\w+))\s*\)/g)].flatMap(
    ([, name, constant]) => name ?? new RegExp(`\\b${constant}\\s*=\\s*"(\\w+)"`).exec(text)?.[1] ?? [],
  );

/**
 * The names in other modules. Their types come from JavaScript, where the compiler checks them, but some functions exist on
 * only one system.
 */
const readNames = (texts: string[]) =>
  [...new Set(texts.flatMap((text) => text.match(/\b\w+\b/g) ?? []))].map((name) => ({ name }));

export const readDefinitions = (system: System, { files, isExpo }: Library): Definitions => {
  const texts = files.map((file) => withoutComments(readFileSync(file, 'utf8')));
  const modules = texts.filter((text) => text.includes('ModuleDefinition'));
  return {
    modules: modules.flatMap(readModuleNames),
    functions: isExpo ? modules.flatMap((text) => readFunctions(system, text)) : readNames(texts),
    types: new Map(texts.flatMap((text) => readTypes(system, text))),
  };
};
