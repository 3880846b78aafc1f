import { dirname, relative, resolve, sep } from 'node:path';

const GROUND = ['core', 'shared'];

const placeOf = (path) => relative('.', path).split(sep).join('/');
const areaOf = (place) => /^src\/app\/([^/]+)\//.exec(place)?.[1];

function faultOf(from, source, isTypeOnly) {
  const isRelative = source.startsWith('.');
  const to = isRelative
    ? placeOf(resolve(dirname(from), source))
    : source.replace('@app/', 'src/app/').replace('@testing/', 'src/testing/');
  const isTest = from.endsWith('.spec.ts') || from.endsWith('.testing.ts');
  if (from.startsWith('server/') && to.startsWith('src/'))
    return 'The stand-in server is another system: it takes nothing from the app.';
  if (from.startsWith('src/') && to.startsWith('server/')) return 'The stand-in server is never part of the app.';

  const [own, other] = [areaOf(from), areaOf(to)];
  if (own && !isTest && to.startsWith('src/testing/')) return 'Fakes are for tests only.';
  if (!own || !other || own === other) return undefined;
  if (isRelative) return 'Reach other features through "@app/".';
  if (isTest || isTypeOnly || GROUND.includes(other)) return undefined;
  if (to.endsWith('.routes'))
    return from === 'src/app/app.routes.ts' ? undefined : 'Only the app gathers route tables.';
  if (GROUND.includes(own)) return 'Core and shared code stand on no feature; load what is needed with import().';
  return to.includes('/pages/') ? "Another feature's page is reached by route, or loaded with import()." : undefined;
}

/** The lint rule that holds the borders between features. */
export const borders = {
  create(context) {
    const check = (node) => {
      const isTypeOnly = node.importKind === 'type' || node.exportKind === 'type';
      const message = node.source && faultOf(placeOf(context.filename), node.source.value, isTypeOnly);
      if (message) context.report({ node, message });
    };
    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check };
  },
};
