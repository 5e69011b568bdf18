/** A browser reads each script on a core of its own, so the app's code comes in so many. */
const PIECES = 3;

const cut = (code) => {
  const pieces = [''];
  // Each module begins a line.
  for (const module of code.split(/^(?=__d\()/m)) {
    if (pieces.at(-1).length > code.length / PIECES) pieces.push('');
    pieces[pieces.length - 1] += module;
  }
  return pieces;
};

/**
 * Metro's serializer for browsers, which would wait for one long script to be read at every start. The page names the pieces
 * before the last one, which starts the app.
 */
module.exports =
  (serialize) =>
  async (...input) => {
    const built = await serialize(...input);
    const scripts = built.artifacts?.filter(({ type }) => type === 'js') ?? [];
    const main = scripts.find(({ metadata }) => !metadata.isAsync && metadata.requires.length > 1);
    // A map describes the script as a whole.
    if (!main || built.artifacts.some(({ type }) => type === 'map')) return built;

    const { metadata, filename } = main;
    const pieces = cut(main.source);
    main.source = pieces.pop();
    const others = pieces.map((source, index) => ({
      ...main,
      source,
      filename: filename.replace('.js', `-${index}.js`),
      metadata: { ...metadata, modulePaths: [] },
    }));
    main.metadata = { ...metadata, requires: [...metadata.requires, ...others.map((other) => other.filename)] };
    return { ...built, artifacts: [...built.artifacts, ...others] };
  };
