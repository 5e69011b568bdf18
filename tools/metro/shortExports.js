/**
 * Shortens the code for exports, which makes up a sixth of all code, with helper functions. Every script contains the helpers,
 * because a browser may have cached scripts from different versions.
 */
const HELPERS =
  'var $es=(to)=>Object.defineProperty(to,"__esModule",{value:!0}),' +
  '$ex=(to,name,get)=>Object.defineProperty(to,name,{enumerable:!0,get});\n';

const ES_MODULE = /Object\.defineProperty\((\w+),(['"])__esModule\2,\{value:!0\}\)/g;
const EXPORT = /Object\.defineProperty\((\w+),(['"]\w+['"]),\{enumerable:!0,get:function\(\)\{return ([^{},]*)\}\}\)/g;

module.exports = (code) => HELPERS + code.replace(ES_MODULE, '$$es($1)').replace(EXPORT, '$$ex($1,$2,()=>$3)');
