// Makes fonts, sprites, sounds and the credits: node build.mjs ASSETS_FOLDER CACHE_FOLDER
import { publish } from './pipeline/cache.mjs';
import { creditsJobs } from './pipeline/credits.mjs';
import { fontJobs } from './pipeline/fonts.mjs';
import { installPackages } from './pipeline/packages.mjs';
import { soundJobs } from './pipeline/sounds.mjs';
import { spriteJobs } from './pipeline/sprites.mjs';

const [assetsFolder, cacheFolder] = process.argv.slice(2);
try {
  const packages = installPackages(cacheFolder);
  const jobs = [...fontJobs(packages), ...(await spriteJobs(packages)), ...soundJobs(), ...creditsJobs(packages)];
  await publish(jobs, assetsFolder, cacheFolder);
} catch (error) {
  console.error(`art: ${error.message}`);
  process.exit(1);
}
