// A tiny additive synthesiser. Pitches are MIDI note numbers (60 is middle C), times are seconds.
import { seededRandom } from '../pipeline/random.mjs';

export const sampleRate = 32000;

// partials: [frequency ratio, level]; higher ones die sooner, as they do on a struck string or bar.
export const voices = {
  pure: { partials: [[1, 1], [2, 0.3], [3, 0.1]], attack: 0.004, decay: 14 },
  bell: { partials: [[1, 1], [2, 0.2], [3, 0.25], [4.2, 0.08]], attack: 0.004, decay: 4 },
  marimba: { partials: [[1, 1], [4, 0.25], [9.2, 0.04]], attack: 0.003, decay: 7 },
  pluck: { partials: [[1, 1], [2, 0.6], [3, 0.4], [4, 0.25], [5, 0.15], [6, 0.08]], attack: 0.003, decay: 3.5 },
  bass: { partials: [[1, 1], [2, 0.5], [3, 0.2]], attack: 0.008, decay: 3 },
  brass: { partials: [[1, 1], [2, 0.7], [3, 0.5], [4, 0.3], [5, 0.18]], attack: 0.03, decay: 1.2, release: 0.08 },
  buzz: { partials: [[1, 1], [2, 0.6], [3, 0.5], [5, 0.3], [7, 0.15]], attack: 0.005, decay: 5 },
  pad: { partials: [[1, 1], [1.004, 0.7], [2, 0.25]], attack: 0.4, decay: 0.25, release: 0.5 },
};

const frequencyOf = (pitch) => 440 * 2 ** ((pitch - 69) / 12);

export class Track {
  samples = new Float32Array(0);
  length = 0;

  // Calls sampleAt(index) for each sample of the span and mixes the results in, with edges that do not click.
  #mix(start, duration, attack, release, sampleAt) {
    const first = Math.round(start * sampleRate);
    const count = Math.round(duration * sampleRate);
    this.#extendTo(first + count);
    for (let index = 0; index < count; ++index) {
      const edge = Math.min(1, index / (attack * sampleRate), (count - index) / (release * sampleRate));
      this.samples[first + index] += edge * sampleAt(index);
    }
    return this;
  }

  #extendTo(length) {
    if (length > this.samples.length) {
      const larger = new Float32Array(length * 2);
      larger.set(this.samples);
      this.samples = larger;
    }
    this.length = Math.max(this.length, length);
  }

  note(start, duration, pitch, { voice = 'pure', level = 1, slideTo = pitch, decay = voices[voice].decay } = {}) {
    const { partials, attack, release = 0.015 } = voices[voice];
    const glide = 2 ** ((slideTo - pitch) / 12 / (duration * sampleRate));
    for (const [ratio, weight] of partials) {
      if (frequencyOf(Math.max(pitch, slideTo)) * ratio > sampleRate / 2) continue;
      const fall = Math.exp((-decay * (0.5 + ratio / 2)) / sampleRate);
      let step = (2 * Math.PI * frequencyOf(pitch) * ratio) / sampleRate;
      let phase = 0;
      let amplitude = level * weight;
      this.#mix(start, duration, attack, release, () => (amplitude *= fall) * Math.sin((phase += step *= glide)));
    }
    return this;
  }

  // The pitches one after another, `gap` apart; a gap of 0 is a chord.
  run(start, gap, duration, pitches, options) {
    pitches.forEach((pitch, index) => this.note(start + index * gap, duration, pitch, options));
    return this;
  }

  // brightness: from 0 (a rumble) to 1 (a hiss).
  noise(start, duration, { level = 1, decay = 0, brightness = 0.5, attack = 0.002, release = 0.015 } = {}) {
    const random = seededRandom(1 + start * 1000);
    let value = 0;
    return this.#mix(start, duration, attack, release, (index) =>
      level * Math.exp((-decay * index) / sampleRate) * (value += brightness * (random.between(-1, 1) - value)));
  }

  echo(delay, feedback) {
    const offset = Math.round(delay * sampleRate);
    this.#extendTo(this.length + offset * 4);
    for (let index = offset; index < this.length; ++index) this.samples[index] += feedback * this.samples[index - offset];
    return this;
  }

  // 16-bit mono, scaled so that the loudest sample is `peak`.
  toWave(peak) {
    const samples = this.samples.subarray(0, this.length);
    const gain = (32767 * peak) / samples.reduce((loudest, sample) => Math.max(loudest, Math.abs(sample)), 0);
    const wave = Buffer.alloc(44 + samples.length * 2);
    wave.write('RIFF....WAVEfmt ');
    wave.write('data', 36);
    const words = { 4: wave.length - 8, 16: 16, 20: 0x10001, 24: sampleRate, 28: sampleRate * 2, 32: 0x100002, 40: samples.length * 2 };
    for (const [offset, value] of Object.entries(words)) wave.writeUInt32LE(value, Number(offset));
    samples.forEach((sample, index) =>
      wave.writeInt16LE(Math.round(sample * gain * Math.min(1, (samples.length - 1 - index) / 200)), 44 + index * 2));
    return wave;
  }
}
