import { readdirSync } from 'node:fs';
import path from 'node:path';
import ts from 'typescript';

const app = path.resolve(__dirname, '../..');
const MARK = /progress|loading|fetching|sending/i;

/**
 * Finds all fields of the state that say whether something is in progress, such as "calendar.isLoading" or
 * "planWorkouts.byId.*.status". Reads them from the types, so that it includes new slices and fields that are missing in the
 * initial state.
 */
export const findProgressMarks = () => {
  const files = readdirSync(app, { recursive: true, encoding: 'utf8' }).filter((file) => /\btypes\b.*\.ts$/.test(file));
  const state = path.join(app, 'core/store/state.ts');
  const program = ts.createProgram([state, ...files.map((file) => path.join(app, file))], {
    strict: true,
    skipLibCheck: true,
    module: ts.ModuleKind.ESNext,
    moduleResolution: ts.ModuleResolutionKind.Bundler,
    jsx: ts.JsxEmit.Preserve,
    types: [],
    paths: { '@/*': [`${app}/*`] },
  });
  const checker = program.getTypeChecker();
  const found: string[] = [];

  const search = (type: ts.Type, place: string[], above: ts.Type[]) => {
    if (type.isUnion()) {
      for (const member of type.types) search(member, place, above);
      return;
    }
    if (!(type.flags & ts.TypeFlags.Object) || above.includes(type)) return;
    for (const { type: entry } of checker.getIndexInfosOfType(type)) search(entry, [...place, '*'], [...above, type]);
    if (checker.isArrayType(type)) return;
    for (const field of type.getProperties()) {
      const fieldType = checker.getTypeOfSymbol(field);
      const inner = [...place, field.name];
      const isStatus = checker.typeToString(fieldType).startsWith('FetchStatus');
      if (isStatus || MARK.test(field.name)) found.push(inner.join('.'));
      else search(fieldType, inner, [...above, type]);
    }
  };
  const module = checker.getSymbolAtLocation(program.getSourceFile(state) as ts.SourceFile) as ts.Symbol;
  const [root] = checker.getExportsOfModule(module).filter(({ name }) => name === 'RootState');
  search(checker.getDeclaredTypeOfSymbol(root), [], []);
  return found;
};
