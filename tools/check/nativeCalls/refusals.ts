/** Checks whether a native type accepts a value. Only certain failures are reported. */
import ts from 'typescript';
import { split } from './brackets';
import type { NativeType } from './definitions';

export type Reading = {
  types: Map<string, NativeType>;
  checker: ts.TypeChecker;
  /** The place in the code where the value is passed. */
  at: ts.Node;
  /**
   * True if the value comes from the caller itself. The types in a library are often wider than the values that it passes on.
   */
  isSure: boolean;
};

const kinds = {
  string: /^(String|NSString|Uri|URI|URL|File|Path|LocalDate\w*|Date|Color|UIColor|CGColor)$/,
  number: /^(Int|Long|Double|Float|Short|Byte|UInt\w*|Int\d+|CGFloat|TimeInterval|Number|Color|UIColor|Date|Duration)$/,
  boolean: /^(Boolean|Bool)$/,
  object:
    /^(File|Date|Path|URL|Uri|URI|Color|UIColor|CGColor|ByteArray|Data|TypedArray|Uint8Array|ArrayBuffer|NativeArrayBuffer)$/,
};
const isPlain = (type: string) => Object.values(kinds).some((names) => names.test(type));

const kindOf = ({ flags }: ts.Type) => {
  if (flags & ts.TypeFlags.StringLike) return 'string';
  if (flags & ts.TypeFlags.NumberLike) return 'number';
  return flags & ts.TypeFlags.BooleanLike ? 'boolean' : 'object';
};

/** The type of the items in a Kotlin or Swift list. */
const itemOf = (type: string) => {
  const item = /^(?:List|Array|Set)\s*<([\s\S]+)>$|^\[([^:]+)\]$/.exec(type);
  return item?.[1] ?? item?.[2];
};

const withoutMark = (type: string) => type.trim().replace(/[?!]+$/, '');

const isReadable = (wanted: string, value: ts.Type, types: Reading['types']): boolean => {
  const type = withoutMark(wanted);
  const is = kindOf(value);
  const either = /^Either\w*\s*<([\s\S]+)>$/.exec(type);
  if (either) return split(either[1]).some((one) => isReadable(one, value, types));
  const own = types.get(type);
  if (own && 'alias' in own) return isReadable(own.alias, value, types);
  if (own && 'isNumber' in own) return is === 'number';
  if (own && 'fields' in own) return is === 'object';
  if (own)
    return is === 'string' && (!value.isStringLiteral() || !own.values.length || own.values.includes(value.value));
  if (isPlain(type)) return kinds[is].test(type);
  const item = itemOf(type);
  // A single value is converted to a list.
  if (item) return is === 'object' || isReadable(item, value, types);
  return is === 'object' || !/^(Map|ReadableMap|ReadableArray)\b|^\[/.test(type);
};

const fieldsOf = (type: string, types: Reading['types']): Map<string, string> | undefined => {
  const own = types.get(type);
  if (own && 'alias' in own) return fieldsOf(own.alias.trim(), types);
  return own && 'fields' in own ? own.fields : undefined;
};

const untold = ts.TypeFlags.Any | ts.TypeFlags.Unknown | ts.TypeFlags.TypeParameter;
const nothing = ts.TypeFlags.Undefined | ts.TypeFlags.Void;

/** Returns the reason why a native type doesn't accept a value, or `undefined` if it does. */
export const findRefusal = (wanted: string, value: ts.Type, reading: Reading, place = ''): string | undefined => {
  const { types, checker, at, isSure } = reading;
  if (value.isUnion()) {
    const refusals = value.types.map((one) => findRefusal(wanted, one, reading, place));
    // If a record can have several shapes, each may belong to another system.
    const records = ts.TypeFlags.Object | ts.TypeFlags.Intersection | ts.TypeFlags.EnumLike;
    const isAnyOfThem = isSure && !value.types.every(({ flags }) => flags & records);
    return isAnyOfThem || refusals.every(Boolean) ? refusals.find(Boolean) : undefined;
  }

  const type = wanted.trim().replace(/^@\w+\s+/, '');
  const refusal = `${place} takes ${type}, not ${checker.typeToString(value).slice(0, 60)}`;
  // A missing field isn't passed to native code.
  if (value.flags & untold || (place && value.flags & nothing)) return undefined;
  if (value.flags & (ts.TypeFlags.Null | nothing))
    return /[?!]$|^(Any|Optional<|JavaScriptValue|ValueOrUndefined)/.test(type) ? undefined : refusal;
  const bare = withoutMark(type).replace(/^expo\.modules\.kotlin\.\w+\./, '');
  if (!isReadable(bare, value, types)) return refusal;

  const item = itemOf(bare);
  const given = item && checker.getIndexTypeOfType(value, ts.IndexKind.Number);
  if (item && given) return findRefusal(item, given, reading, `${place}[]`);
  if (kindOf(value) !== 'object') return undefined;
  for (const [name, field] of fieldsOf(bare, types) ?? []) {
    const property = checker.getPropertyOfType(value, name);
    const fault =
      property && findRefusal(field, checker.getTypeOfSymbolAtLocation(property, at), reading, `${place}.${name}`);
    if (fault) return fault;
  }
  return undefined;
};
