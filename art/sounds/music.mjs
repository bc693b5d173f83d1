// Each entry becomes sounds/music/<name>.wav: a tune over a four-bar chord cycle, in six-eight time.
// Tracks last a minute or so, since the player fades each in and out over fifteen seconds.
import { seededRandom } from '../pipeline/random.mjs';

const major = [0, 2, 4, 5, 7, 9, 11];
const minor = [0, 2, 3, 5, 7, 8, 10];
const harmonicMinor = [0, 2, 3, 5, 7, 8, 11];
const hijaz = [0, 1, 4, 5, 7, 8, 10];

// step: seconds per eighth note. chords: degrees of the scale, from 0. A song without a lead has no tune.
const songs = {
  'menu-1': { seed: 11, root: 50, scale: harmonicMinor, chords: [0, 3, 4, 0], step: 0.21, lead: 'pluck', drums: 1 },
  'menu-2': { seed: 23, root: 52, scale: minor, chords: [0, 5, 6, 0], step: 0.24, lead: 'marimba', drums: 0.7 },
  matchmaking: { seed: 5, root: 50, scale: hijaz, chords: [0, 1, 6, 0], step: 0.17, lead: 'marimba', drums: 1.1 },
  speaking: { seed: 8, root: 48, scale: major, chords: [0, 5, 3, 4], step: 0.32, drums: 0 },
  handshake: { seed: 14, root: 47, scale: harmonicMinor, chords: [0, 0, 5, 4], step: 0.27, drums: 0.6 },
  'city-night': { seed: 31, root: 57, scale: minor, chords: [0, 5, 3, 4], step: 0.38, lead: 'bell', drums: 0 },
  'dezaz-night': { seed: 42, root: 45, scale: hijaz, chords: [0, 1, 0, 6], step: 0.3, lead: 'pluck', drums: 0.5 },
  'second-vote': { seed: 17, root: 48, scale: harmonicMinor, chords: [0, 5, 3, 4], step: 0.16, drums: 1.3 },
  win: { seed: 3, root: 53, scale: major, chords: [0, 3, 4, 0], step: 0.18, lead: 'marimba', drums: 1 },
};

const stepsPerBar = 6;
const shortestSong = 50;
const rhythms = [[2, 1, 2, 1], [3, 1, 1, 1], [1, 1, 1, 3], [2, 1, 3], [1, 1, 1, 2, 1]];

const pitchOf = (song, degree) => song.root + song.scale[((degree % 7) + 7) % 7] + 12 * Math.floor(degree / 7);

// The strong beats fall on the nearest note of the chord and the others pass by step, which cannot clash.
function composePhrase(song, random) {
  let degree = 9;
  return song.chords.map((chord, bar) => {
    const chordDegrees = [7, 8, 9, 10, 11, 12, 13, 14].filter((each) => [0, 2, 4].includes((each - chord) % 7));
    let position = 0;
    return (bar === 3 ? [2, 1, 3] : random.pick(rhythms)).map((length) => {
      degree += random.pick([-1, 1]);
      if (position % 3 === 0) degree = chordDegrees.sort((a, b) => Math.abs(a - degree) - Math.abs(b - degree))[0];
      const note = { position, length, degree };
      position += length;
      return note;
    });
  });
}

function accompany(track, song, start, chord) {
  const at = (position) => start + position * song.step;
  const pitches = [0, 2, 4].map((interval) => pitchOf(song, chord + interval));
  track.run(start, 0, song.step * 7, pitches, { voice: 'pad', level: 0.07 });
  track.run(start, song.step * 3, song.step * 2.8, [pitches[0] - 12, pitches[2] - 12], { voice: 'bass', level: 0.45 });
  [[1, 1], [2, 2], [4, 2], [5, 1]].forEach(([position, voice]) =>
    track.note(at(position), song.step * 2, pitches[voice], { voice: 'pluck', level: 0.12, decay: 7 }));
  if (!song.drums) return;
  track.note(start, 0.2, 48, { slideTo: 36, decay: 16, level: 0.5 * song.drums });
  for (const position of [2, 3, 5]) track.noise(at(position), 0.06, { decay: 70, level: 0.22 * song.drums });
}

function play(track, song) {
  const random = seededRandom(song.seed);
  const [theme, answer] = [composePhrase(song, random), composePhrase(song, random)];
  const verse = [theme, theme, answer, theme].flat();
  const barLength = song.step * stepsPerBar;
  const barCount = Math.ceil(shortestSong / barLength / 8) * 8;
  for (let bar = 0; bar < barCount; ++bar) {
    const start = bar * barLength;
    accompany(track, song, start, song.chords[bar % 4]);
    for (const { position, length, degree } of song.lead ? verse[bar % verse.length] : []) {
      track.note(start + position * song.step, (length + 1) * song.step, pitchOf(song, degree), { voice: song.lead, level: 0.4 });
    }
  }
  const lastChord = [0, 2, 4, 7].map((degree) => pitchOf(song, degree));
  return track.run(barCount * barLength, 0.04, 1.5, lastChord, { voice: 'pluck', level: 0.25 }).echo(song.step, 0.15);
}

export const music = Object.fromEntries(Object.entries(songs).map(([name, song]) => [name, (track) => play(track, song)]));
