const path = require('node:path');

/**
 * Metro evaluates what is imported by name when it is first used. `import X from` and `import * as X from` it evaluates at
 * once, since the other side may not be an ES module. Here they are written so that they wait as well.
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
