import fs from 'node:fs';
import { effects } from '../sounds/effects.mjs';
import { Track } from '../sounds/synth.mjs';
import { readSource } from './cache.mjs';

// Low enough that three effects at once do not clip.
const peak = 0.32;

export function soundJobs() {
  const sources = ['sounds/synth.mjs', 'sounds/effects.mjs', 'pipeline/random.mjs'].map(readSource).join();
  return Object.entries(effects).map(([name, draw]) => ({
    path: `sounds/${name}.wav`,
    recipe: `${name} ${peak} ${sources}`,
    make: (file) => fs.writeFileSync(file, draw(new Track()).toWave(peak)),
  }));
}
