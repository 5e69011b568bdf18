const { createHash } = require('node:crypto');
const shortExports = require('./shortExports');

/** A browser reads each script on a core of its own, so the app's code comes in so many. */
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
/** Each module begins a line. */
const toModules = (code) => code.split(/^(?=__d\()/m);

const hash = (text) => createHash('md5').update(text).digest('hex');

/**
 * All screens in a few files, beside those from which each is fetched by itself. A page that rests fetches these, and needs
 * the server's files no more. A screen stays whole, since it may be opened between two of them.
 */
const gather = (screens) =>
  cut(screens.map(({ source }) => `${source}\n`)).map((piece) => {
    const source = shortExports(piece);
    const filename = `_expo/static/js/web/screens-${hash(source)}.js`;
    return { ...screens[0], source, filename, metadata: { ...screens[0].metadata, modulePaths: [] } };
  });

/** Some servers send their start page in place of a script that they lack. What was really read says so itself. */
const tickOff = (script) => {
  script.source += `\nglobalThis.quillmoorScreens.delete("/${script.filename}");`;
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

const PICTURE = /\buri:\s*"([^"]*\/assets\/made\/[^"]+)"\s*\+/g;
/**
 * Every drawn picture that some screen shows, by its address without what depends on the browser's screen. Fetched ahead as
 * modules, they would all be read at every start.
 */
const listPictures = (scripts) => {
  const addresses = scripts.flatMap(({ source }) => Array.from(source.matchAll(PICTURE), ([, address]) => address));
  return JSON.stringify([...new Set(addresses)]);
};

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
    const screens = gather(scripts.filter((script) => script.metadata.isAsync && script !== shared));
    for (const script of scripts) script.source = shortExports(script.source);
    // The page names no script that comes later.
    shared.metadata = { ...shared.metadata, isAsync: true };
    const pieces = cut(toModules(nameShared(main.source, shared)));
    const pictures = listPictures(scripts);
    for (const script of [shared, ...screens]) tickOff(script);
    const addresses = JSON.stringify([shared, ...screens].map(({ filename }) => `/${filename}`));
    // Browsers keep a file for as long as its name, which changes with the addresses that are now in it.
    const mark = hash(addresses + pictures).slice(0, 8);
    const list = { type: 'json', filename: `_expo/static/pictures-${mark}.json`, source: pictures, metadata: {} };
    const late =
      `${fetchBeforeScreens(shared.filename)}globalThis.quillmoorPictures="/${list.filename}";\n` +
      `globalThis.quillmoorScreens=new Set(${addresses});\n`;
    // Its last line starts the app.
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
