import { ensureBrowser } from './lib/browser.mjs';
import { ensureDependencies } from './lib/dependencies.mjs';
import { productionBuild } from './lib/production-build.mjs';
import { run, stop } from './lib/run.mjs';
import { standInSettings } from './lib/settings.mjs';

const FOLDER = 'dist/app';

await ensureDependencies();
const env = { CHROME_BIN: await ensureBrowser() };
const build = await productionBuild(standInSettings, FOLDER);
if (!build.isOk) stop(build.output);

const args = ['--import=tsx', 'scripts/picture/main-screens.ts', `${FOLDER}/browser`, 'docs/screens.jpg'];
const { isOk } = await run(process.execPath, args, { env, isLive: true });
if (!isOk) stop('The picture could not be made; see above.');
