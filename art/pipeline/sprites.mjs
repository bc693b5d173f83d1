import { execFile } from 'node:child_process';
import fs from 'node:fs';
import path from 'node:path';
import { castPictures } from '../cast/pictures.mjs';
import { backdrops } from '../pictures/backdrops.mjs';
import { banners } from '../pictures/banners.mjs';
import { characters } from '../pictures/characters.mjs';
import { dialogues } from '../pictures/dialogues.mjs';
import { iconPicture, icons } from '../pictures/icons.mjs';
import { rewards } from '../pictures/rewards.mjs';
import { shop } from '../pictures/shop.mjs';
import { artFolder, readSource } from './cache.mjs';

function rasterise(name, svg, file) {
  return new Promise((resolve, reject) => {
    const done = (error, _, messages) => (error ? reject(new Error(`sprite ${name}: ${messages || error}`)) : resolve());
    execFile('rsvg-convert', ['--format=png', '--output', file], done).stdin.on('error', () => {}).end(svg);
  });
}

function drawings(folder = '') {
  return fs.readdirSync(path.join(artFolder, 'svg', folder), { withFileTypes: true }).flatMap((entry) => {
    const name = path.join(folder, entry.name);
    if (entry.isDirectory()) return drawings(name);
    return name.endsWith('.svg') ? [[name.slice(0, -'.svg'.length), readSource(`svg/${name}`)]] : [];
  });
}

export const spriteJob = (name, svg) => ({ path: `sprites/${name}.png`, recipe: svg, make: (file) => rasterise(name, svg, file) });

export function spriteJobs(packages, paint) {
  const pictures = [drawings(), backdrops(), banners(packages), characters(paint), castPictures(packages, paint), dialogues(), shop(), icons(packages)];
  pictures.push(rewards((name) => iconPicture(packages, 'color', name, 192)));
  return pictures.flat().map(([name, svg]) => spriteJob(name, svg));
}
