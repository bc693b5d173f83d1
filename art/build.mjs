// Makes fonts, sprites, cosmetics, sounds and the credits: node build.mjs ASSETS_FOLDER CACHE_FOLDER
import { cosmeticJobs } from './cosmetics/catalogue.mjs';
import { loadPainter } from './pictures/characters.mjs';
import { publish } from './pipeline/cache.mjs';
import { creditsJobs } from './pipeline/credits.mjs';
import { fontJobs } from './pipeline/fonts.mjs';
import { installPackages } from './pipeline/packages.mjs';
import { soundJobs } from './pipeline/sounds.mjs';
import { spriteJobs } from './pipeline/sprites.mjs';

const [assetsFolder, cacheFolder] = process.argv.slice(2);
try {
  const packages = installPackages(cacheFolder);
  const paint = await loadPainter(packages);
  const jobs = [
    ...fontJobs(packages), ...spriteJobs(packages, paint), ...cosmeticJobs(packages, paint), ...soundJobs(), ...creditsJobs(packages),
  ];
  await publish(jobs, assetsFolder, cacheFolder);
} catch (error) {
  console.error(`art: ${error.message}`);
  process.exit(1);
}
