// Each entry draws on an empty Track and becomes sounds/<name>.wav.
const bell = { voice: 'bell' };
const marimba = { voice: 'marimba' };

export const effects = {
  tap: (track) => track.note(0, 0.07, 78, { slideTo: 71, decay: 55 }).noise(0, 0.02, { level: 0.4, decay: 200 }),
  open: (track) => track.note(0, 0.16, 64, { slideTo: 76 }).note(0.05, 0.2, 76, { slideTo: 83, level: 0.7 }),
  close: (track) => track.note(0, 0.16, 75, { slideTo: 62, decay: 18 }),
  coin: (track) => track.note(0, 0.08, 83, bell).note(0.07, 0.45, 88, { ...bell, decay: 8 }),
  success: (track) => track.run(0, 0.085, 0.5, [72, 76, 79, 84], marimba).echo(0.11, 0.22),
  error: (track) => track.note(0, 0.14, 57, { voice: 'buzz', slideTo: 56 }).note(0.13, 0.24, 54, { voice: 'buzz', slideTo: 53 }),
  tick: (track) => track.note(0, 0.03, 90, { slideTo: 88, decay: 120 }),
  vote: (track) => track.noise(0, 0.09, { decay: 45, brightness: 0.12 }).note(0, 0.13, 51, { slideTo: 42, decay: 24 }),
  night: (track) => track.run(0, 0.28, 1.5, [69, 72, 65, 64], { ...bell, decay: 2.6 }).echo(0.23, 0.3),
  day: (track) => track.run(0, 0.12, 0.9, [67, 71, 74, 79, 83], bell).echo(0.17, 0.25),
};
