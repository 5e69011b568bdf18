/**
 * Follows each call in the app to the native function that it reaches, also through a library's own JavaScript. Then compares
 * the arguments with the parameters of that function on this system.
 */
import path from 'node:path';
import ts from 'typescript';
import { type Call, calledBy, createDeclarations, givenBy, isCall } from './declarations';
import { type Definitions, type NativeFunction, readDefinitions } from './definitions';
import { type Library, root, type System } from './linked';
import { findConflicts, findOwnFiles, packageOf, readFiles } from './program';
import { findRefusal } from './refusals';
import { createValues, isAskedFor, type Known } from './values';

/** Functions that every native class and module has. */
const ofAll =
  /^(addListener|removeListener|removeAllListeners|emit|listenerCount|release|constructor|startObserving|stopObserving)$/;

/** The maximum number of library functions through which a call is followed. */
const DEPTH = 5;

/** A call and the types of its arguments. */
type Given = { call: Call; values: (ts.Type | undefined)[]; isSure: (at: number) => boolean };

export const findCallFaults = (system: System, linked: Library[], files = findOwnFiles(system)) => {
  const natives = new Map(linked.map((library) => [library.name, readDefinitions(system, library)]));
  const program = readFiles(files, system, linked);
  const checker = program.getTypeChecker();
  const { findDeclared, findModule, findNative } = createDeclarations(checker);
  const libraryOf = (node: ts.Node) => {
    const name = packageOf(node.getSourceFile());
    return name && natives.has(name) ? name : undefined;
  };
  const values = createValues(checker, system, (node) => Boolean(libraryOf(node)));

  const compare = ({ takes }: NativeFunction, { types }: Definitions, { call, values, isSure }: Given) => {
    if (!takes || values.includes(undefined)) return undefined;
    const needed = takes.findLastIndex((type) => !/[?!]$/.test(type)) + 1;
    if (values.length > takes.length || values.length < needed)
      return `takes ${takes.length} arguments, not ${values.length}`;
    return values
      .map((value, at) => value && findRefusal(takes[at], value, { types, checker, at: call, isSure: isSure(at) }))
      .map((refusal, at) => refusal && `argument ${at + 1}${refusal}`)
      .find(Boolean);
  };

  const faults = new Map<string, Set<string>>();
  /** The app's own call, and the library functions through which it has been followed. */
  let start: ts.Node;
  const trail: ts.Node[] = [];
  const tell = (fault: string) => {
    const file = start.getSourceFile();
    const line = file.getLineAndCharacterOfPosition(start.getStart()).line + 1;
    const places = faults.get(fault) ?? new Set();
    faults.set(fault, places.add(`${path.relative(root, file.fileName)}:${line}`));
  };

  const follow = (call: Call, known: Known) => {
    const declared = findDeclared(call);
    // The app's own code may request a native module by its name.
    const asked = findModule(call);
    const library =
      (declared && libraryOf(declared)) ??
      (asked && [...natives].find(([, { modules }]) => modules.includes(asked))?.[0]);
    if (!library) return;
    const given = givenBy(call);
    const types = given.map((one) => (!one || ts.isSpreadElement(one) ? undefined : values.typeAt(one, known)));
    if (declared?.body) {
      if (trail.length === DEPTH || trail.includes(declared)) return;
      trail.push(declared);
      visit(declared.body, values.take(declared, types));
      trail.pop();
      return;
    }

    const called = findNative(call, declared);
    if (!called || (!trail.length && findConflicts(library).includes(called.name))) return;
    const { name, holder } = called;
    const native = natives.get(library)!;
    const named = native.functions.filter((one) => one.name === name);
    const short = (text = '') => text.replace(/^(Native|FileSystem)/, '');
    const owned = named.filter(({ owner }) => owner && short(owner) === short(holder));
    const spoken = `${library}: ${holder}.${name}`;
    if (!named.length && !ofAll.test(name) && !isAskedFor(call, calledBy(call).getText()))
      tell(`${spoken} doesn't exist`);
    const isSure = (at: number) => !trail.length || values.isGiven(given[at]!, known);
    const reasons = (owned.length ? owned : named).map((one) => compare(one, native, { call, values: types, isSure }));
    if (reasons.length && reasons.every(Boolean)) tell(`${spoken}: ${reasons[0]}`);
  };

  const visit = (node: ts.Node, known: Known) => {
    if (trail.length && ts.isVariableDeclaration(node)) values.learn(node, known);
    if (isCall(node)) {
      if (!trail.length) start = node;
      follow(node, known);
    }
    values.forEachReached(node, known, (part) => visit(part, known));
  };
  for (const file of program.getSourceFiles())
    if (!packageOf(file) && !file.isDeclarationFile && !/\.test\.|\/testing\//.test(file.fileName))
      visit(file, new Map());
  return [...faults].map(([fault, places]) => `${fault}\n    ${[...places].join('\n    ')}`);
};
