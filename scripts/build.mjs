import { ensureDependencies } from './lib/dependencies.mjs';
import { productionBuild } from './lib/production-build.mjs';
import { stop } from './lib/run.mjs';
import { installationSettings } from './lib/settings.mjs';

await ensureDependencies();
const { isOk } = await productionBuild(installationSettings(), 'dist/release', { isLive: true });
if (!isOk) stop('The build failed or warned; see above.');
