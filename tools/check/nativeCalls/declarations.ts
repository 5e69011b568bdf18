/** Finds the function that a call reaches, with the help of the TypeScript compiler. */
import ts from 'typescript';

/** A call, or a function that is passed to other code, as in `then(load)`, which will call it. */
export type Call = ts.CallExpression | ts.NewExpression | ts.Identifier | ts.PropertyAccessExpression;

const isDirect = (node: ts.Node) => ts.isCallExpression(node) || ts.isNewExpression(node);
export const calledBy = (call: Call) => (isDirect(call) ? call.expression : call);
/** The arguments of a call. They are unknown for a function that is passed to other code. */
export const givenBy = (call: Call) => (isDirect(call) ? [...(call.arguments ?? [])] : [undefined]);

export const isCall = (node: ts.Node): node is Call => {
  if (!ts.isIdentifier(node) && !ts.isPropertyAccessExpression(node)) return isDirect(node);
  const { parent } = node;
  return ts.isPropertyAssignment(parent) ? parent.initializer === node : isDirect(parent) && parent.expression !== node;
};

/** A function with its body, or only its type. */
export type Declared = ts.SignatureDeclaration & { body?: ts.Node };

const nativeClass = /^(NativeModule|SharedObject|SharedRef|ProxyNativeModule|TurboModule)$/;
/** Matches a request for a native module. If another call follows, the result isn't a module. */
const asked = /\brequire(?:Optional)?NativeModule\b[^'"]*['"](\w+)['"]\)(?!\s*\??\.)/;

export const createDeclarations = (checker: ts.TypeChecker) => {
  /** The value of a constant, or of a file's default export. */
  const madeAs = (node: ts.Expression): ts.Node => {
    let symbol = checker.getSymbolAtLocation(node);
    if (symbol && symbol.flags & ts.SymbolFlags.Alias) symbol = checker.getAliasedSymbol(symbol);
    const made = symbol?.declarations?.[0] as { initializer?: ts.Node; expression?: ts.Node } | undefined;
    let value = made?.initializer ?? made?.expression;
    while (value && (ts.isAsExpression(value) || ts.isParenthesizedExpression(value))) value = value.expression;
    return value ?? node;
  };

  /** The name of the native module to which a called method belongs. */
  const findModule = (call: Call) => {
    const called = calledBy(call);
    if (!ts.isPropertyAccessExpression(called)) return undefined;
    const holder = called.expression;
    // The module may come from one of the app's own functions.
    const places = ts.isCallExpression(holder) ? [holder, holder.expression] : [holder];
    return places.map((place) => asked.exec(madeAs(place).getText())?.[1]).find(Boolean);
  };

  const findDeclared = (call: Call): Declared | undefined => {
    const signature = isDirect(call)
      ? checker.getResolvedSignature(call)
      : checker.getTypeAtLocation(call).getCallSignatures()[0];
    const declaration = signature?.declaration as Declared | undefined;
    if (!declaration || declaration.body) return declaration;
    // Of several overloads, the last one has the body.
    const { symbol } = declaration as Declared & { symbol?: ts.Symbol };
    const whole = symbol?.declarations?.find((one) => (one as Declared).body) as Declared | undefined;
    const called = calledBy(call);
    if (whole || !ts.isPropertyAccessExpression(called)) return whole ?? declaration;
    // The library may have replaced the native function with one of its own.
    const { expression, name } = called;
    const holder = madeAs(expression);
    const own = ts.isObjectLiteralExpression(holder)
      ? holder.properties.find((one) => one.name?.getText() === name.text)
      : undefined;
    return ((own as ts.PropertyAssignment | undefined)?.initializer ?? own ?? declaration) as Declared;
  };

  /** The names of a native function and its class or module. `undefined` if the function isn't native. */
  const findNative = (call: Call, declared?: Declared) => {
    const module = findModule(call);
    if (module) {
      const { text } = (calledBy(call) as ts.PropertyAccessExpression).name;
      return ts.isNewExpression(call) ? { name: 'constructor', holder: text } : { name: text, holder: module };
    }
    if (!declared) return undefined;
    let named: ts.NamedDeclaration = declared;
    // For a property that contains a function, use the property's name.
    while (ts.isFunctionTypeNode(declared) && named.parent && !named.name) named = named.parent as ts.NamedDeclaration;
    const holder = named.parent as ts.ClassDeclaration | undefined;
    const parents = (holder?.heritageClauses ?? []).flatMap(({ types }) =>
      types.map((type) => type.expression.getText()),
    );
    const isDeclared =
      !named.getSourceFile().isDeclarationFile &&
      holder?.modifiers?.some(({ kind }) => kind === ts.SyntaxKind.DeclareKeyword);
    if (!isDeclared && !parents.some((name) => nativeClass.test(name))) return undefined;
    const isConstructor = ts.isConstructorDeclaration(named) || ts.isConstructSignatureDeclaration(named);
    const name = isConstructor ? 'constructor' : named.name?.getText();
    return name ? { name, holder: holder?.name?.getText() ?? '' } : undefined;
  };

  return { findDeclared, findModule, findNative };
};
