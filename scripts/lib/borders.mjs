import { importRule, targetOf } from './imports.mjs';

/** The folders of `src/app`, from the ground up. Each imports from itself and from lower floors. */
const FLOORS = [
  ['core'],
  ['shared'],
  ['tmc', 'update'],
  ['login', 'order'],
  ['booking'],
  ['flight', 'hotel', 'train'],
  ['international-flight', 'international-hotel', 'flight-gp', 'flight-dynamic', 'travel', 'car'],
  ['account', 'home'],
];

const areaOf = (place) => /^src\/app\/([^/]+)\//.exec(place)?.[1];
const floorOf = (area) => FLOORS.findIndex((areas) => areas.includes(area));
const isOfPage = (place) => place.includes('/pages/');

function faultOf(from, source, isTypeOnly) {
  const to = targetOf(from, source);
  const isTest = from.endsWith('.spec.ts') || from.endsWith('.testing.ts');
  if (from.startsWith('server/') && to.startsWith('src/'))
    return 'The stand-in server is another system: it takes nothing from the app.';
  if (from.startsWith('src/') && to.startsWith('server/')) return 'The stand-in server is never part of the app.';

  const [own, other] = [areaOf(from), areaOf(to)];
  if (own && !isTest && to.startsWith('src/testing/')) return 'Fakes are for tests only.';
  if (!own || own === other || !to.startsWith('src/app/')) return undefined;
  if (other && source.startsWith('.')) return 'Reach other features through "@app/".';
  if (isTest || isTypeOnly) return undefined;
  if (!other) return "Only main.ts imports the app's root.";
  if (floorOf(own) < 0 || floorOf(other) < 0) return 'Give the new folder a floor in scripts/lib/borders.mjs.';
  if (to.endsWith('.routes')) return 'Only the app gathers route tables.';
  if (isOfPage(to)) return "Another feature's page is reached by route, or loaded with import().";
  // No other feature imports a page, so a page may use any of them.
  if (isOfPage(from) || floorOf(other) < floorOf(own)) return undefined;
  return `"${other}" is not on a floor below "${own}": move what is needed down, or load it with import().`;
}

/** The lint rule for imports between features. */
export const borders = importRule(faultOf);
