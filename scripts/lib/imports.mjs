import { dirname, relative, resolve, sep } from 'node:path';

/** A file's path from the project's root. */
export const placeOf = (path) => relative('.', path).split(sep).join('/');

/** The path of the imported file, without its extension. A package keeps its name. */
export const targetOf = (from, source) =>
  source.startsWith('.')
    ? placeOf(resolve(dirname(from), source))
    : source.replace('@app/', 'src/app/').replace('@testing/', 'src/testing/');

/** A lint rule that asks `faultOf(from, source, isTypeOnly)` about every static import. */
export const importRule = (faultOf) => ({
  create(context) {
    const check = (node) => {
      const isTypeOnly = node.importKind === 'type' || node.exportKind === 'type';
      const message = node.source && faultOf(placeOf(context.filename), node.source.value, isTypeOnly);
      if (message) context.report({ node, message });
    };
    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check };
  },
});
