// The pinned npm packages are installed once per lock file, in the cache rather than in each checkout.
import { execFileSync } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import { artFolder, hashOf, readSource } from './cache.mjs';

export function installPackages(cacheFolder) {
  const version = hashOf(readSource('package-lock.json'));
  const folder = path.join(cacheFolder, 'packages', version);
  const doneMark = path.join(folder, 'installed');
  if (!fs.existsSync(doneMark)) {
    fs.mkdirSync(folder, { recursive: true });
    for (const name of ['package.json', 'package-lock.json', '.npmrc']) {
      fs.copyFileSync(path.join(artFolder, name), path.join(folder, name));
    }
    try {
      execFileSync('npm', ['ci', '--loglevel=error'], { cwd: folder, stdio: ['ignore', 'ignore', 'inherit'] });
    } catch {
      throw new Error('could not install the packages of art/package.json; check that npm reaches its registry');
    }
    fs.writeFileSync(doneMark, '');
  }
  const file = (name) => path.join(folder, 'node_modules', name);
  const text = (name) => fs.readFileSync(file(name), 'utf8');
  return { version, file, text, json: (name) => JSON.parse(text(name)), load: (name) => import(pathToFileURL(file(name))) };
}
