/** Where a call goes on, told by the compiler. */
import ts from 'typescript';

/** A function that is handed on, as in `then(load)`, is called by somebody else. */
export type Call = ts.CallExpression | ts.NewExpression | ts.Identifier | ts.PropertyAccessExpression;

const isDirect = (node: ts.Node) => ts.isCallExpression(node) || ts.isNewExpression(node);
export const calledBy = (call: Call) => (isDirect(call) ? call.expression : call);
/** Nobody can tell here what a function is given that is handed on itself. */
export const givenBy = (call: Call) => (isDirect(call) ? [...(call.arguments ?? [])] : [undefined]);

export const isCall = (node: ts.Node): node is Call => {
  if (!ts.isIdentifier(node) && !ts.isPropertyAccessExpression(node)) return isDirect(node);
  const { parent } = node;
  return ts.isPropertyAssignment(parent) ? parent.initializer === node : isDirect(parent) && parent.expression !== node;
};

/** A function, or only its type. */
export type Declared = ts.SignatureDeclaration & { body?: ts.Node };

const nativeClass = /^(NativeModule|SharedObject|SharedRef|ProxyNativeModule|TurboModule)$/;
/** Nothing may follow: what the module's functions give is no module. */
const asked = /\brequire(?:Optional)?NativeModule\b[^'"]*['"](\w+)['"]\)(?!\s*\??\.)/;

export const createDeclarations = (checker: ts.TypeChecker) => {
  /** What a constant or a file's default holds. */
  const madeAs = (node: ts.Expression): ts.Node => {
    let symbol = checker.getSymbolAtLocation(node);
    if (symbol && symbol.flags & ts.SymbolFlags.Alias) symbol = checker.getAliasedSymbol(symbol);
    const made = symbol?.declarations?.[0] as { initializer?: ts.Node; expression?: ts.Node } | undefined;
    let value = made?.initializer ?? made?.expression;
    while (value && (ts.isAsExpression(value) || ts.isParenthesizedExpression(value))) value = value.expression;
    return value ?? node;
  };

  /** The native module that a method's owner was asked for by name. */
  const findModule = (call: Call) => {
    const called = calledBy(call);
    if (!ts.isPropertyAccessExpression(called)) return undefined;
    const holder = called.expression;
    // A function of the app's own may ask.
    const places = ts.isCallExpression(holder) ? [holder, holder.expression] : [holder];
    return places.map((place) => asked.exec(madeAs(place).getText())?.[1]).find(Boolean);
  };

  const findDeclared = (call: Call): Declared | undefined => {
    const signature = isDirect(call)
      ? checker.getResolvedSignature(call)
      : checker.getTypeAtLocation(call).getCallSignatures()[0];
    const declaration = signature?.declaration as Declared | undefined;
    if (!declaration || declaration.body) return declaration;
    // Of several shapes the last has the body.
    const { symbol } = declaration as Declared & { symbol?: ts.Symbol };
    const whole = symbol?.declarations?.find((one) => (one as Declared).body) as Declared | undefined;
    const called = calledBy(call);
    if (whole || !ts.isPropertyAccessExpression(called)) return whole ?? declaration;
    // The library may have put a function of its own over the native one.
    const { expression, name } = called;
    const holder = madeAs(expression);
    const own = ts.isObjectLiteralExpression(holder)
      ? holder.properties.find((one) => one.name?.getText() === name.text)
      : undefined;
    return ((own as ts.PropertyAssignment | undefined)?.initializer ?? own ?? declaration) as Declared;
  };

  /** The names of a native function and of what it belongs to. `undefined`: it's none. */
  const findNative = (call: Call, declared?: Declared) => {
    const module = findModule(call);
    if (module) {
      const { text } = (calledBy(call) as ts.PropertyAccessExpression).name;
      return ts.isNewExpression(call) ? { name: 'constructor', holder: text } : { name: text, holder: module };
    }
    if (!declared) return undefined;
    let named: ts.NamedDeclaration = declared;
    // A property that holds a function.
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
