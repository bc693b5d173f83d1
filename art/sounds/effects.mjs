// Each entry draws on an empty Track and becomes sounds/<name>.wav.
const bell = { voice: 'bell' };
const brass = { voice: 'brass' };
const buzz = { voice: 'buzz' };
const marimba = { voice: 'marimba' };
const pad = { voice: 'pad' };
const pluck = { voice: 'pluck' };

const thud = (track, start = 0) =>
  track.noise(start, 0.09, { decay: 45, brightness: 0.12 }).note(start, 0.13, 51, { slideTo: 42, decay: 24 });
const click = (track, start = 0) => track.noise(start, 0.03, { decay: 150, brightness: 0.7 }).note(start, 0.03, 88, { decay: 120, level: 0.4 });
const bang = (track, length) =>
  track.noise(0, 0.08, { decay: 50, brightness: 0.8 }).noise(0, length, { level: 2.5, decay: 5 / length, brightness: 0.07 })
    .note(0, length / 2, 45, { slideTo: 26, decay: 8 / length });
const swish = (track, start, length, brightness) =>
  track.noise(start, length, { brightness, attack: length * 0.6, release: length * 0.4 });
const fanfare = (track, lead, chord) =>
  track.run(0, 0.16, 0.14, lead, brass).run(lead.length * 0.16, 0, 1.3, chord, { ...brass, level: 0.6 }).echo(0.18, 0.2);

function repeated(track, count, gap, draw) {
  for (let index = 0; index < count; ++index) draw(track, index * gap);
  return track;
}

const screens = {
  tap: (track) => track.note(0, 0.07, 78, { slideTo: 71, decay: 55 }).noise(0, 0.02, { level: 0.4, decay: 200 }),
  confirm: (track) => track.run(0, 0.06, 0.2, [76, 83], marimba),
  cancel: (track) => track.run(0, 0.06, 0.2, [74, 67], marimba),
  select: (track) => track.note(0, 0.1, 72, { slideTo: 81, decay: 30 }),
  tab: (track) => swish(track, 0, 0.07, 0.2).note(0.04, 0.12, 79, { ...marimba, level: 0.5 }),
  open: (track) => track.note(0, 0.16, 64, { slideTo: 76 }).note(0.05, 0.2, 76, { slideTo: 83, level: 0.7 }),
  close: (track) => track.note(0, 0.16, 75, { slideTo: 62, decay: 18 }),
  play: (track) => thud(track).run(0, 0.07, 0.35, [67, 72, 79], pluck),
  found: (track) => track.run(0, 0.11, 0.8, [72, 79, 76, 84], bell).echo(0.22, 0.3),
  success: (track) => track.run(0, 0.085, 0.5, [72, 76, 79, 84], marimba).echo(0.11, 0.22),
  error: (track) => track.note(0, 0.14, 57, { ...buzz, slideTo: 56 }).note(0.13, 0.24, 54, { ...buzz, slideTo: 53 }),
  'hard-error': (track) => thud(track).run(0, 0, 0.5, [45, 46, 51], buzz),
  refuse: (track) => track.run(0, 0.1, 0.08, [55, 55], buzz),
  tick: (track) => track.note(0, 0.03, 90, { slideTo: 88, decay: 120 }),
  typing: (track) => repeated(track, 6, 0.075, click),
  writing: (track) => repeated(track, 6, 0.14, (_, start) => swish(track, start, 0.08 + (start % 0.05), 0.6)),
  whoosh: (track) => swish(track, 0, 0.4, 0.15),
};

const rewards = {
  coin: (track) => track.note(0, 0.08, 83, bell).note(0.07, 0.45, 88, { ...bell, decay: 8 }),
  gem: (track) => track.run(0, 0.05, 0.5, [88, 92, 95, 100], bell).echo(0.09, 0.3),
  purchase: (track) => click(click(track), 0.07).run(0.14, 0.08, 0.7, [84, 91, 96], bell),
  magic: (track) => track.run(0, 0.045, 0.6, [72, 76, 79, 83, 84, 88, 91, 95, 96], bell).echo(0.13, 0.35),
  prize: (track) => fanfare(track, [67, 72, 76], [72, 76, 79]).run(0.5, 0.06, 0.6, [91, 96, 100], { ...bell, level: 0.6 }),
  'wheel-start': (track) => repeated(track, 10, 1, (_, step) => click(track, Math.sqrt(step) * 0.3)),
  'wheel-loop': (track) => repeated(track, 20, 0.05, click),
  'wheel-finish': (track) => repeated(track, 10, 1, (_, step) => click(track, step * 0.05 + step * step * 0.012)),
};

const match = {
  night: (track) => track.run(0, 0.28, 1.5, [69, 72, 65, 64], { ...bell, decay: 2.6 }).echo(0.23, 0.3),
  day: (track) => track.run(0, 0.12, 0.9, [67, 71, 74, 79, 83], bell).echo(0.17, 0.25),
  sleep: (track) => track.run(0, 0.3, 1.1, [79, 76, 72, 67], bell).echo(0.3, 0.25),
  vote: (track) => thud(track),
  gavel: (track) => repeated(track, 3, 0.22, thud).echo(0.07, 0.2),
  card: (track) => swish(track, 0, 0.07, 0.55).noise(0.07, 0.05, { decay: 70, brightness: 0.2, level: 2 }),
  deal: (track) => repeated(track, 8, 0.13, (_, start) => swish(track, start, 0.08, 0.55)),
  'your-turn': (track) => track.run(0, 0.14, 0.7, [79, 84], bell),
  'turn-over': (track) => track.run(0, 0.14, 0.6, [79, 72], bell),
  warning: (track) => track.run(0, 0.2, 0.12, [83, 83, 83], { decay: 8 }),
  announce: (track) => track.run(0, 0.2, 1, [67, 71, 74], bell).echo(0.2, 0.2),
  question: (track) => track.run(0, 0.13, 0.5, [67, 69, 74], marimba).echo(0.13, 0.2),
  suspense: (track) => track.run(0, 0, 1.8, [45, 52, 58], pad).run(0.2, 0.35, 0.8, [81, 82, 81], { ...bell, level: 0.5 }),
  creepy: (track) => track.note(0, 2, 70, { ...pad, slideTo: 64 }).note(0.2, 1.8, 76, { ...pad, slideTo: 71, level: 0.5 }).echo(0.3, 0.3),
  innocent: (track) => track.run(0, 0.09, 0.8, [72, 76, 79], bell),
  guilty: (track) => thud(track).run(0, 0.18, 0.5, [51, 50], brass).run(0.4, 0, 0.9, [45, 51], brass),
  toll: (track) => track.run(0, 0.9, 1.8, [50, 50], { ...bell, decay: 1.5 }),
  heal: (track) => track.run(0, 0, 1.2, [60, 67], pad).run(0.1, 0.1, 0.8, [79, 84, 88, 91], bell),
  hush: (track) => swish(track, 0, 0.7, 0.9),
  shot: (track) => bang(track, 0.5).echo(0.12, 0.25),
  blank: (track) => thud(click(track), 0.02),
  reload: (track) => click(swish(click(track), 0.05, 0.14, 0.4), 0.24),
  explosion: (track) => bang(track, 1.5),
  joke: (track) => track.note(0, 0.12, 55, { slideTo: 48 }).note(0.16, 0.12, 50, { slideTo: 43 }).noise(0.42, 0.6, { decay: 7, brightness: 0.9, level: 0.5 }),
  raspberry: (track) => repeated(track, 14, 0.032, (_, start) => track.note(start, 0.028, 46 - start * 14, buzz)),
  shame: (track) => track.run(0, 0.3, 0.27, [58, 57, 56], brass).note(0.9, 0.8, 55, { ...brass, slideTo: 53 }),
  win: (track) => fanfare(track, [67, 67, 67, 72, 76], [67, 72, 76, 79]),
  'dark-win': (track) => fanfare(track, [57, 57, 57, 60, 64], [57, 64, 69, 72]),
  'wizard-win': (track) => fanfare(track, [61, 64, 68, 73], [61, 68, 73, 76]).run(0.7, 0.07, 0.6, [85, 88, 92, 97], { ...bell, level: 0.5 }),
  outbid: (track) => thud(track).run(0.02, 0.08, 0.25, [76, 72, 67], marimba),
  lose: (track) => track.run(0, 0.32, 0.9, [67, 63, 62], pluck).run(0.96, 0, 1.4, [48, 55, 60, 63], { ...pluck, decay: 2 }),
};

const throws = {
  splat: (track) => track.noise(0, 0.25, { decay: 18, brightness: 0.25 }).note(0, 0.12, 62, { slideTo: 40, decay: 20 }),
  punch: (track) => bang(track, 0.18),
  fizz: (track) => click(track).noise(0.03, 0.7, { decay: 4, brightness: 0.95, level: 0.5 }),
  kiss: (track) => track.note(0, 0.09, 79, { slideTo: 96, decay: 20 }).run(0.1, 0.07, 0.4, [88, 91], bell),
};

// Each role has a motif, so that players with closed eyes know who is called: slow to wake, quick and rising to ask.
const motifs = {
  detective: [[62, 65, 69, 68], pluck], doctor: [[72, 76, 79, 81], bell], dezaz: [[45, 48, 47, 44], brass],
  diehard: [[55, 55, 62, 60], brass], magician: [[76, 80, 84, 82], bell], mayor: [[60, 64, 67, 72], brass],
  professional: [[57, 64, 57, 67], pluck], psychiatrist: [[74, 71, 67, 69], marimba], tavrosk: [[65, 68, 72, 71], marimba],
  gunner: [[52, 59, 57, 64], pluck], guardian: [[53, 60, 65, 64], brass], kestrune: [[73, 72, 68, 67], bell],
  negotiator: [[50, 53, 56, 55], marimba], martyr: [[64, 62, 60, 67], pluck], priest: [[67, 72, 74, 79], bell],
};

const calls = Object.entries(motifs).flatMap(([role, [pitches, options]]) => [
  [`wake-${role}`, (track) => track.run(0, 0.3, 0.6, pitches, options).run(0, 0, 1.8, [pitches[0] - 12], { ...pad, level: 0.4 }).echo(0.2, 0.25)],
  [`ask-${role}`, (track) => track.run(0, 0.13, 0.3, [...pitches, pitches[0] + 14], options).echo(0.13, 0.25)],
]);

export const effects = { ...screens, ...rewards, ...match, ...throws, ...Object.fromEntries(calls) };
