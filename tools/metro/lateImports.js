const path = require('node:path');

/**
 * Makes default and namespace imports lazy. Metro evaluates a module that is imported by name only at its first use. It
 * evaluates `import X from` and `import * as X from` at once, because the module may not be an ES module.
 */
const app = path.resolve(__dirname, '../../app') + path.sep;
const ES_MODULE = /^(@\/|\.\.?\/|react-native-web\/dist\/)/;

module.exports = ({ types: t }) => ({
  visitor: {
    ImportDeclaration(path, { filename }) {
      const { importKind, source, specifiers } = path.node;
      if (!filename?.startsWith(app)) return;
      if (importKind === 'type' || importKind === 'typeof' || !ES_MODULE.test(source.value)) return;
      const late = specifiers.filter(({ type }) => type !== 'ImportSpecifier');
      if (!late.length) return;
      const declarations = late.map(({ type, local }) => {
        const module = t.callExpression(t.identifier('require'), [t.stringLiteral(source.value)]);
        const isDefault = type === 'ImportDefaultSpecifier';
        return t.variableDeclarator(
          t.identifier(local.name),
          isDefault ? t.memberExpression(module, t.identifier('default')) : module,
        );
      });
      const named = specifiers.filter((one) => !late.includes(one));
      const rest = named.length ? [t.importDeclaration(named, t.stringLiteral(source.value))] : [];
      for (const { local } of specifiers) path.scope.removeBinding(local.name);
      for (const made of path.replaceWithMultiple([...rest, t.variableDeclaration('const', declarations)])) {
        path.scope.registerDeclaration(made);
      }
    },
  },
});
