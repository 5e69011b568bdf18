const { createHash } = require('node:crypto');
const shortExports = require('./shortExports');

/** The number of scripts into which the app's code is split. A browser parses each script on a separate processor core. */
const PIECES = 8;

const cut = (parts) => {
  const length = parts.join('').length / PIECES;
  const pieces = [''];
  for (const part of parts) {
    if (pieces.at(-1).length > length) pieces.push('');
    pieces[pieces.length - 1] += part;
  }
  return pieces;
};
/** Splits the code into its modules. Each module starts a line. */
const toModules = (code) => code.split(/^(?=__d\()/m);

const hash = (text) => createHash('md5').update(text).digest('hex');

/**
 * Puts the code of all screens into a few files, in addition to the separate file for each screen. An idle page loads these
 * few, and then no longer depends on the server's files. The code of one screen is never split, because the user may open it
 * between two files.
 */
const gather = (screens) =>
  cut(screens.map(({ source }) => `${source}\n`)).map((piece) => {
    const source = shortExports(piece);
    const filename = `_expo/static/js/web/screens-${hash(source)}.js`;
    return { ...screens[0], source, filename, metadata: { ...screens[0].metadata, modulePaths: [] } };
  });

/**
 * Makes a script report that it has run. Some servers send their start page instead of a missing script, so a successful
 * response proves nothing.
 */
const tickOff = (script) => {
  script.source += `\nglobalThis.quillmoorScreens.delete("/${script.filename}");`;
};

/**
 * Loads the code that screens share before the first screen. Loading it earlier would delay the start. Metro sets
 * `__loadBundleAsync` during the start and reads it for every screen.
 */
const fetchBeforeScreens = (address) => `{
let load;
const set=(value)=>{load=value};
const get=()=>(screen)=>load("/${address}").then(()=>load(screen));
Object.defineProperty(globalThis,"__loadBundleAsync",{get,set});
}
`;

const PICTURE = /\buri:\s*"([^"]*\/assets\/made\/[^"]+)"\s*\+/g;
/**
 * Lists the addresses of all drawn pictures, without the suffix for the screen's resolution. As modules, they would all be
 * parsed at every start.
 */
const listPictures = (scripts) => {
  const addresses = scripts.flatMap(({ source }) => Array.from(source.matchAll(PICTURE), ([, address]) => address));
  return JSON.stringify([...new Set(addresses)]);
};

const MODULE_END = /\},(\d+),(?:\[[\d,]*\]|\{"0":.*\})\);$/gm;
const NEEDED = /\{(?:"\d+":\d+,)+"paths":\{[^}]*\}\}/g;
/**
 * Adds the shared script to screens whose code is in it. Metro assumes that it has already loaded, and names no script for
 * them.
 */
const nameShared = (code, shared) => {
  const ids = new Set(Array.from(shared.source.matchAll(MODULE_END), ([, id]) => Number(id)));
  return code.replace(NEEDED, (text) => {
    const { paths, ...needed } = JSON.parse(text);
    for (const id of Object.values(needed)) if (ids.has(id)) paths[id] = `/${shared.filename}`;
    return JSON.stringify({ ...needed, paths });
  });
};

/**
 * Changes the output of Metro's serializer for browsers, which would be one long script that every start has to parse. The page
 * loads the other scripts before the last one, which starts the app.
 */
module.exports =
  (serialize) =>
  async (...input) => {
    const built = await serialize(...input);
    const scripts = built.artifacts?.filter(({ type }) => type === 'js') ?? [];
    const main = scripts.find(({ metadata }) => !metadata.isAsync && metadata.requires.length > 1);
    // A source map describes the whole script, so don't split it.
    if (!main || built.artifacts.some(({ type }) => type === 'map')) return built;

    const shared = scripts.find(({ filename }) => filename.includes('__common'));
    const screens = gather(scripts.filter((script) => script.metadata.isAsync && script !== shared));
    for (const script of scripts) script.source = shortExports(script.source);
    // The page doesn't load scripts that are marked as async.
    shared.metadata = { ...shared.metadata, isAsync: true };
    const pieces = cut(toModules(nameShared(main.source, shared)));
    const pictures = listPictures(scripts);
    for (const script of [shared, ...screens]) tickOff(script);
    const addresses = JSON.stringify([shared, ...screens].map(({ filename }) => `/${filename}`));
    // Browsers cache a file by its name, so the name must change with the addresses in it.
    const mark = hash(addresses + pictures).slice(0, 8);
    const list = { type: 'json', filename: `_expo/static/pictures-${mark}.json`, source: pictures, metadata: {} };
    const late =
      `${fetchBeforeScreens(shared.filename)}globalThis.quillmoorPictures="/${list.filename}";\n` +
      `globalThis.quillmoorScreens=new Set(${addresses});\n`;
    // The last line of the script starts the app.
    main.source = pieces.pop().replace(/(?=__r\(\d+\);\s*$)/, late);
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
    return { ...built, artifacts: [...built.artifacts, ...others, ...screens, list] };
  };
