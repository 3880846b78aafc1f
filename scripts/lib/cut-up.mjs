import { parse } from 'acorn';
import { analyze } from 'eslint-scope';

const MODULE = { ecmaVersion: 2022, sourceType: 'module' };

/**
 * Cuts a script into parts, each a group of its top-level statements. `importedBy` gives what each group of pages imports from
 * it, and `choose` names the part for a statement that some of them need. Part `main` holds what runs by itself, and `later`
 * the rest. `whole` stands in for the script and passes on what it exported.
 */
export function cutUp(code, importedBy, choose) {
  const { statements, owners, exports } = takeApart(code);
  const running = withNeeds(statements.filter(({ names, isUsed }) => !names.length || !isUsed));
  const needed = importedBy.map(([group, names]) => [
    group,
    withNeeds(names.map((name) => owners.get(exports.get(name)))),
  ]);
  for (const one of statements) {
    const groups = needed.filter(([, all]) => all.has(one)).map(([group]) => group);
    one.part = running.has(one) ? 'main' : (choose(groups) ?? 'later');
  }

  const link = (word, name, owner) => `${word}{${name}}from"./${owner.part}.js";`;
  const parts = new Set(statements.map(({ part }) => part));
  return {
    parts: new Map([...parts].map((part) => [part, codeOf(part)])),
    whole: [...exports].map(([name, inside]) => link('export', `${inside} as ${name}`, owners.get(inside))).join('\n'),
  };

  function codeOf(part) {
    const own = statements.filter((one) => one.part === part);
    const used = new Set(own.flatMap(({ uses }) => [...uses]));
    const imports = [...used].filter((name) => owners.get(name).part !== part);
    const names = own.flatMap((one) => one.names);
    return [
      ...imports.map((name) => link('import', name, owners.get(name))),
      ...own.map(({ text }) => text),
      `export{${names}}`,
    ].join('\n');
  }
}

function takeApart(code) {
  const tree = parse(code, { ...MODULE, ranges: true });
  const statements = [];
  /** The script's own name for each one that it exports. */
  const exports = new Map();
  const add = ({ range }, kind = '') =>
    statements.push({ range, text: `${kind} ${code.slice(...range)};`, names: [], uses: new Set(), needs: new Set() });
  for (const node of tree.body) {
    if (node.type === 'VariableDeclaration') node.declarations.forEach((one) => add(one, node.kind));
    else if (node.type !== 'ExportNamedDeclaration') add(node);
    else node.specifiers.forEach(({ exported, local }) => exports.set(exported.name, local.name));
  }

  const owners = new Map();
  const statementOf = ({ range: [at] }) => statements.find(({ range: [start, end] }) => start <= at && at < end);
  for (const { name, identifiers, references } of analyze(tree, MODULE).globalScope.childScopes[0].variables) {
    const owner = statementOf(identifiers[0]);
    owner.names.push(name);
    owners.set(name, owner);
    for (const reference of references) {
      const user = statementOf(reference.identifier);
      if (user === owner) continue;
      owner.isUsed = true;
      user?.uses.add(name);
      user?.needs.add(owner);
      // Scripts cannot set each other's variables, so these two have to stay together.
      if (reference.isWrite()) owner.needs.add(user);
    }
  }
  return { statements, owners, exports };
}

function withNeeds(statements) {
  const all = new Set(statements);
  for (const { needs } of all) needs.forEach((one) => all.add(one));
  return all;
}
