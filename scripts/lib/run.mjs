import { spawn } from 'node:child_process';
import { stripVTControlCharacters } from 'node:util';

export function stop(reason) {
  console.error(reason);
  process.exit(1);
}

/** Runs a command to its end and gives whether it succeeded and what it printed. It never rejects. */
export function run(command, args, { env, isLive = false, timeout, shell } = {}) {
  return new Promise((resolve) => {
    let output = '';
    const child = spawn(command, args, {
      env: { ...process.env, ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
      timeout,
      shell,
    });
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding('utf8').on('data', (text) => {
        output += text;
        if (isLive) process.stdout.write(text);
      });
    }
    child.on('error', (error) => resolve({ isOk: false, output: error.message }));
    child.on('close', (code) => resolve({ isOk: code === 0, output: stripVTControlCharacters(output) }));
  });
}

// Started through Node itself, so that no shell has to quote their arguments.
export const tools = {
  eslint: 'node_modules/eslint/bin/eslint.js',
  ng: 'node_modules/@angular/cli/bin/ng.js',
  playwright: 'node_modules/@playwright/test/cli.js',
  prettier: 'node_modules/prettier/bin/prettier.cjs',
  tsc: 'node_modules/typescript/bin/tsc',
  tsx: 'node_modules/tsx/dist/cli.mjs',
};

export const runTool = (name, args, options) => run(process.execPath, [tools[name], ...args], options);
