/**
 * Finds out which values a library passes on. The library's own types are wide, because they are made for all systems and
 * callers. The app's arguments and the current system narrow them.
 */
import ts from 'typescript';
import type { System } from './linked';

/** The types of parameters and constants whose values come from the app. */
export type Known = Map<ts.Symbol | undefined, ts.Type>;

const flagsOf: Record<string, ts.TypeFlags | undefined> = {
  string: ts.TypeFlags.StringLike,
  number: ts.TypeFlags.NumberLike,
  boolean: ts.TypeFlags.BooleanLike,
};
const plain =
  ts.TypeFlags.StringLike |
  ts.TypeFlags.NumberLike |
  ts.TypeFlags.BooleanLike |
  ts.TypeFlags.Null |
  ts.TypeFlags.Undefined;

const kindsOf = (type: ts.Type) => (type.isUnion() ? type.types : [type]);

/** Tells whether a condition applies to all members of a union type. `undefined` if it applies only to some. */
const areAll = (type: ts.Type, isSo: (kind: ts.Type) => boolean) => {
  const answers = new Set(kindsOf(type).map(isSo));
  return answers.size === 1 ? answers.has(true) : undefined;
};

const branchesOf = (node: ts.Node) => {
  if (ts.isIfStatement(node)) return { test: node.expression, yes: node.thenStatement, no: node.elseStatement };
  if (ts.isConditionalExpression(node)) return { test: node.condition, yes: node.whenTrue, no: node.whenFalse };
  if (!ts.isBinaryExpression(node)) return undefined;
  const { left: test, right, operatorToken } = node;
  if (operatorToken.kind === ts.SyntaxKind.AmpersandAmpersandToken) return { test, yes: right };
  return operatorToken.kind === ts.SyntaxKind.BarBarToken ? { test, no: right } : undefined;
};

/** True if a call is only reached after a check that the function exists: `if (module.find) return module.find()`. */
export const isAskedFor = (node: ts.Node, called: string): boolean => {
  const { parent } = node;
  if (!parent || ts.isFunctionLike(parent)) return false;
  const branches = branchesOf(parent);
  const asked = branches?.yes === node ? branches.test.getText().split(' && ') : [];
  return asked.some((one) => [called, `typeof ${called} === 'function'`].includes(one)) || isAskedFor(parent, called);
};

/** True if the code after this statement is never reached. */
const isEnd = (node: ts.Node | undefined): boolean =>
  Boolean(node) &&
  (ts.isReturnStatement(node!) || ts.isThrowStatement(node!) || (ts.isBlock(node!) && isEnd(node.statements.at(-1))));

/** The returned expression of a function that only checks the system. */
const findQuestion = (declared?: ts.Node) => {
  const { body } = (declared ?? {}) as ts.FunctionDeclaration;
  const [only] = body && ts.isBlock(body) ? body.statements : [];
  const result = only && ts.isReturnStatement(only) ? only.expression : undefined;
  return result && /^Platform\.OS [!=]== '\w+'$/.test(result.getText()) ? result : undefined;
};

const not = (holds: boolean | undefined) => (holds === undefined ? undefined : !holds);

export const createValues = (
  checker: ts.TypeChecker,
  system: System,
  isLibrarys: (declaration: ts.Declaration) => boolean,
) => {
  /** The functions whose results are currently being determined. */
  const trail: ts.Node[] = [];
  const symbolOf = (node: ts.Node) => checker.getSymbolAtLocation(node);

  /** Removes casts through `any` or `unknown`, which hide the real type. */
  const uncast = (node: ts.Expression): ts.Expression => {
    if (!ts.isAsExpression(node)) return node;
    const inner = uncast(node.expression);
    return inner !== node.expression || /^(any|unknown)$/.test(node.type.getText()) ? inner : node;
  };

  const typeAt = (cast: ts.Expression, known: Known): ts.Type => {
    const node = uncast(cast);
    const here = checker.getTypeAtLocation(node);
    if (ts.isIdentifier(node)) {
      const symbol = symbolOf(node);
      const given = known.get(symbol);
      if (!given) return here;
      // Keep what the compiler has already ruled out at this place.
      const left = kindsOf(given).filter((kind) => checker.isTypeAssignableTo(kind, here));
      if (left.length === kindsOf(given).length) return given;
      // If the compiler has ruled out nothing, a cast in the caller's code has hidden the real type.
      if (!left.length && here === checker.getTypeOfSymbol(symbol!) && given.flags & plain) return given;
      return left.length === 1 ? left[0] : here;
    }
    if (!ts.isPropertyAccessExpression(node) || !known.size) return here;
    const owner = checker.getNonNullableType(typeAt(node.expression, known));
    const property = checker.getPropertyOfType(owner, node.name.text);
    return property ? checker.getTypeOfSymbolAtLocation(property, node) : here;
  };

  /**
   * True if the value comes from the app. Excludes properties of a library's own class instances, which the caller doesn't
   * control.
   */
  const isGiven = (node: ts.Node, known: Known): boolean => {
    if (!ts.isPropertyAccessExpression(node)) return ts.isIdentifier(node) && known.has(symbolOf(node));
    const owner = typeAt(node.expression, known).symbol;
    return isGiven(node.expression, known) && !(owner && owner.flags & ts.SymbolFlags.Class);
  };

  /** Tells whether a condition is true on this system and for these values. `undefined` if that is unknown. */
  const holds = (test: ts.Expression, known: Known): boolean | undefined => {
    if (ts.isParenthesizedExpression(test)) return holds(test.expression, known);
    if (ts.isPrefixUnaryExpression(test) && test.operator === ts.SyntaxKind.ExclamationToken)
      return not(holds(test.operand, known));
    // The app's own way to check the system.
    const asked = /^system\.is(IOS|Android)$/.exec(test.getText());
    if (asked) return asked[1].toLowerCase() === system;
    const systems = /^\[(.*)\]\.includes\(Platform\.OS\)$/.exec(test.getText());
    if (systems) return systems[1].includes(`'${system}'`);
    if (ts.isCallExpression(test)) {
      const question = findQuestion(checker.getResolvedSignature(test)?.declaration);
      return question && holds(question, known);
    }
    if (!ts.isBinaryExpression(test)) return undefined;
    const { left, right } = test;
    const sign = test.operatorToken.getText();
    if (sign === '&&') {
      const both = [holds(left, known), holds(right, known)];
      return both.includes(false) ? false : both.includes(undefined) ? undefined : true;
    }
    const given = (node: ts.Expression) => (isGiven(node, known) ? known.get(symbolOf(node)) : undefined);
    if (sign === 'instanceof') {
      const value = given(left);
      return value && areAll(value, ({ flags }) => Boolean(flags & plain)) ? false : undefined;
    }
    if (!/^[!=]==?$/.test(sign) || !ts.isStringLiteral(right)) return undefined;
    const answer = (isSo: boolean | undefined) => (sign.startsWith('=') ? isSo : not(isSo));
    if (/^(Platform\.OS|process\.env\.EXPO_OS)$/.test(left.getText())) return answer(right.text === system);
    const value = ts.isTypeOfExpression(left) && given(left.expression);
    const wanted = flagsOf[right.text];
    return value && wanted ? answer(areAll(value, ({ flags }) => Boolean(flags & wanted))) : undefined;
  };

  /** The type that a library returns for these values, if it can be determined. */
  const resultOf = (node: ts.Expression, known: Known): ts.Type | undefined => {
    if (ts.isParenthesizedExpression(node) || ts.isAsExpression(node) || ts.isAwaitExpression(node))
      return resultOf(node.expression, known);
    if (ts.isConditionalExpression(node)) {
      const isSo = holds(node.condition, known);
      return isSo === undefined ? undefined : resultOf(isSo ? node.whenTrue : node.whenFalse, known);
    }
    if (ts.isIdentifier(node)) return known.get(symbolOf(node));
    if (!ts.isCallExpression(node)) return undefined;
    const called = checker.getResolvedSignature(node)?.declaration as ts.FunctionLikeDeclaration | undefined;
    if (!called?.body || !ts.isBlock(called.body) || !isLibrarys(called)) return undefined;
    if (trail.length > 4 || trail.includes(called)) return undefined;

    const inner = take(
      called,
      node.arguments.map((one) => resultOf(one, known)),
    );
    const results = new Set<ts.Type | undefined>();
    const collect = (part: ts.Node): void => {
      if (ts.isFunctionLike(part)) return;
      if (ts.isVariableDeclaration(part)) learn(part, inner);
      if (ts.isReturnStatement(part)) results.add(part.expression && resultOf(part.expression, inner));
      forEachReached(part, inner, collect);
    };
    trail.push(called);
    collect(called.body);
    trail.pop();
    return results.size === 1 ? [...results][0] : undefined;
  };

  /** The branch that runs on this system and with these values, and the one that never runs. */
  const choose = (node: ts.Node, known: Known) => {
    const branches = branchesOf(node);
    const isSo = branches && holds(branches.test, known);
    if (isSo === undefined) return {};
    return isSo ? { taken: branches?.yes, never: branches?.no } : { taken: branches?.no, never: branches?.yes };
  };

  /** True for a part of `Platform.select({ ios: …, default: … })` that another system uses. */
  const isOthers = (part: ts.Node) => {
    if (!ts.isObjectLiteralElement(part) || !ts.isObjectLiteralExpression(part.parent)) return false;
    const { parent, properties } = part.parent;
    if (!ts.isCallExpression(parent) || parent.expression.getText() !== 'Platform.select') return false;
    const names = properties.map(({ name }) => name?.getText());
    return part.name?.getText() !== [system, 'native', 'default'].find((name) => names.includes(name));
  };

  /** Visits the parts of a node that are reached on this system and with these values. */
  const forEachReached = (node: ts.Node, known: Known, visit: (part: ts.Node) => void) => {
    const { never } = choose(node, known);
    // `forEachChild` stops when the callback returns a value other than `undefined`.
    ts.forEachChild(node, (part) => {
      if (part !== never && !isOthers(part)) visit(part);
      return (ts.isIfStatement(part) && isEnd(choose(part, known).taken)) || undefined;
    });
  };

  const learn = ({ name, initializer }: ts.VariableDeclaration, known: Known) => {
    const value = initializer && ts.isIdentifier(name) && resultOf(initializer, known);
    if (value) known.set(symbolOf(name), value);
  };

  /** The known types inside a function that is called with these values. */
  const take = ({ parameters }: ts.SignatureDeclaration, values: (ts.Type | undefined)[]): Known =>
    new Map(
      parameters.flatMap(({ name, dotDotDotToken, initializer }, index) => {
        const value = values[index];
        const isReplaced = initializer && value && value.flags & ts.TypeFlags.Undefined;
        return value && !isReplaced && !dotDotDotToken && ts.isIdentifier(name) ? [[symbolOf(name), value]] : [];
      }),
    );

  return { typeAt, isGiven, forEachReached, learn, take };
};
