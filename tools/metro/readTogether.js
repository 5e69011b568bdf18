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
 * The code that screens share is fetched before the first of them: until the app has started, it would be in the way. Metro
 * sets the function that fetches a screen while the app starts, and reads it for every screen.
 */
const fetchBeforeScreens = (address) => `{
let load;
const set=(value)=>{load=value};
const get=()=>(screen)=>load("/${address}").then(()=>load(screen));
Object.defineProperty(globalThis,"__loadBundleAsync",{get,set});
}
`;

const MODULE_END = /\},(\d+),(?:\[[\d,]*\]|\{"0":.*\})\);$/gm;
const NEEDED = /\{(?:"\d+":\d+,)+"paths":\{[^}]*\}\}/g;
/** Metro names no script for a screen that lies in the shared code itself, which it takes for loaded. */
const nameShared = (code, shared) => {
  const ids = new Set(Array.from(shared.source.matchAll(MODULE_END), ([, id]) => Number(id)));
  return code.replace(NEEDED, (text) => {
    const { paths, ...needed } = JSON.parse(text);
    for (const id of Object.values(needed)) if (ids.has(id)) paths[id] = `/${shared.filename}`;
    return JSON.stringify({ ...needed, paths });
  });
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

    const shared = scripts.find(({ filename }) => filename.includes('__common'));
    // The page names no script that comes later.
    shared.metadata = { ...shared.metadata, isAsync: true };
    const pieces = cut(nameShared(main.source, shared));
    // Its last line starts the app.
    main.source = pieces.pop().replace(/(?=__r\(\d+\);\s*$)/, fetchBeforeScreens(shared.filename));
    // Browsers keep a script for as long as its name, which changes with the address that is now in it.
    const [mark] = shared.filename.match(/\w{8}(?=\.js$)/);
    const nameOf = (piece) => main.filename.replace('.js', `-${mark}${piece}.js`);
    const { metadata } = main;
    const others = pieces.map((source, index) => ({
      ...main,
      source,
      filename: nameOf(`-${index}`),
      metadata: { ...metadata, modulePaths: [] },
    }));
    const requires = metadata.requires.filter((name) => name !== shared.filename);
    main.metadata = { ...metadata, requires: [...requires, ...others.map(({ filename }) => filename)] };
    main.filename = nameOf('');
    return { ...built, artifacts: [...built.artifacts, ...others] };
  };
