// A job is { path, recipe, make(file) }. The recipe holds everything that decides the file's content, so its hash
// names the file in a cache that all checkouts of one user share.
import { createHash } from 'node:crypto';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

export const artFolder = fileURLToPath(new URL('..', import.meta.url));

export const readSource = (name) => fs.readFileSync(path.join(artFolder, name), 'utf8');

export const hashOf = (...pieces) => createHash('sha256').update(pieces.join('\0')).digest('hex').slice(0, 24);

export const textJob = (path, text) => ({ path, recipe: text, make: (file) => fs.writeFileSync(file, text) });

async function makeMissing(jobs) {
  const waiting = [...new Map(jobs.map((job) => [job.cached, job])).values()].filter((job) => !fs.existsSync(job.cached));
  const worker = async () => {
    for (let job; (job = waiting.pop()); ) {
      // An interrupted build must not leave half a file under the final name.
      const partial = `${job.cached}.partial`;
      await job.make(partial);
      fs.renameSync(partial, job.cached);
    }
  };
  await Promise.all(os.cpus().map(worker));
}

function place(source, target) {
  fs.mkdirSync(path.dirname(target), { recursive: true });
  fs.rmSync(target, { force: true });
  try {
    fs.linkSync(source, target);
  } catch {
    fs.copyFileSync(source, target);
  }
}

export async function publish(jobs, assetsFolder, cacheFolder) {
  fs.mkdirSync(path.join(cacheFolder, 'files'), { recursive: true });
  const index = {};
  for (const job of jobs) {
    if (job.path in index) throw new Error(`${job.path} is made twice; give one of the two another name`);
    index[job.path] = hashOf(job.recipe) + path.extname(job.path);
    job.cached = path.join(cacheFolder, 'files', index[job.path]);
  }
  await makeMissing(jobs);

  const indexFile = path.join(assetsFolder, '.art-index.json');
  const before = fs.existsSync(indexFile) ? JSON.parse(fs.readFileSync(indexFile, 'utf8')) : {};
  for (const name of Object.keys(before)) {
    if (!(name in index)) fs.rmSync(path.join(assetsFolder, name), { force: true });
  }
  for (const job of jobs) {
    const target = path.join(assetsFolder, job.path);
    if (before[job.path] !== index[job.path] || !fs.existsSync(target)) place(job.cached, target);
  }
  fs.writeFileSync(indexFile, JSON.stringify(index, null, 1));
}
