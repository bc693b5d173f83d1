import fs from 'node:fs';
import { effects } from '../sounds/effects.mjs';
import { music } from '../sounds/music.mjs';
import { Track } from '../sounds/synth.mjs';
import { readSource } from './cache.mjs';

function jobsOf(sounds, script, folder, peak) {
  const sources = [script, 'sounds/synth.mjs', 'pipeline/random.mjs'].map(readSource).join();
  return Object.entries(sounds).map(([name, draw]) => ({
    path: `${folder}/${name}.wav`,
    recipe: `${name} ${peak} ${sources}`,
    make: (file) => fs.writeFileSync(file, draw(new Track()).toWave(peak)),
  }));
}

// The peaks leave room for two effects over the music.
export const soundJobs = () => [
  ...jobsOf(effects, 'sounds/effects.mjs', 'sounds', 0.35),
  ...jobsOf(music, 'sounds/music.mjs', 'sounds/music', 0.28),
];
