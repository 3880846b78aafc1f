import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { runInNewContext } from 'node:vm';
import ts from 'typescript';

interface Route {
  path: string;
  children?: Route[];
}

/** Runs a file of routes and those that it imports. Guards and pages need a browser, and are left out. */
function exportsOf(file: string): Record<string, Route[]> {
  const exports = {};
  const require = (name: string) =>
    name.endsWith('.routes')
      ? exportsOf(`${name.startsWith('.') ? join(dirname(file), name) : name.replace('@app', 'src/app')}.ts`)
      : { pageRoute: (path: string) => ({ path }) };
  const code = ts.transpile(readFileSync(file, 'utf8'), {
    module: ts.ModuleKind.CommonJS,
    target: ts.ScriptTarget.ES2022,
  });
  runInNewContext(code, { exports, require });
  return exports;
}

const pathsOf = (routes: Route[]): string[] =>
  routes.flatMap(({ path, children = [] }) => [path, ...pathsOf(children).map((child) => `${path}/${child}`)]);

/** The path of every entry in the app's route table. */
export const routePaths = () => pathsOf(exportsOf('src/app/app.routes.ts')['appRoutes']);
