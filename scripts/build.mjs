import { ensureDependencies } from './lib/dependencies.mjs';
import { productionBuild } from './lib/production-build.mjs';
import { stop } from './lib/run.mjs';
import { installationSettings, serverOf } from './lib/settings.mjs';

await ensureDependencies();
const settings = installationSettings();
const { isOk } = await productionBuild(settings, 'dist/release', { isLive: true });
if (!isOk) stop('The build failed or warned; see above.');

const server = serverOf(settings);
console.log(`The app will ask ${server === 'self' ? 'the host that serves it' : server}.`);
