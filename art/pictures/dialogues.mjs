// The frames and buttons of the match's dialogues. All are made to be sliced, so only their ends have a shape.
import { box, picture, verticalGradient } from './svg.mjs';

const ink = '#2a0f5c';
const outlined = (radius) => `rx="${radius}" stroke="${ink}" stroke-width="6"`;
const shade = (top, bottom) => verticalGradient('shade', [[0, top], [1, bottom]]);

// [top, bottom, lip]
const buttons = {
  green: ['#9bf06a', '#2fb84a', '#177a35'], red: ['#ff8f86', '#e6354a', '#9f1a38'],
  yellow: ['#ffe169', '#ff9d1e', '#c9600a'], gray: ['#c9c6d8', '#8d8aa0', '#55526a'],
};

// [light, main, dark]
const sides = {
  dezaz: ['#ff7a6e', '#b3173c', '#4a0824'], city: ['#6fd3ff', '#2f6fe0', '#14286e'], independent: ['#c79bff', '#7a35d9', '#2c0f66'],
};

const button = ([top, bottom, lip]) => picture(160, 112,
  shade(top, bottom) + box(3, 3, 154, 106, lip, outlined(32)) + box(6, 6, 148, 89, 'url(#shade)', 'rx="29"') + box(16, 12, 128, 36, '#fff', 'rx="18" opacity=".22"'));

const frame = (name, [light, main, dark]) => [
  [`dialogues/${name}_header`, picture(160, 84, shade(light, main) + box(3, 3, 154, 160, 'url(#shade)', outlined(44)) + box(30, 12, 100, 24, '#fff', 'rx="12" opacity=".18"'))],
  [`dialogues/${name}_middle`, picture(160, 40, box(3, -10, 154, 60, dark, outlined(0)))],
  [`dialogues/${name}_footer`, picture(160, 140, shade(dark, main) + box(3, -10, 154, 160, 'url(#shade)', outlined(0)))],
  [`dialogues/${name}_timer`, picture(190, 64, box(3, 3, 184, 58, dark, `rx="29" stroke="${light}" stroke-width="4"`))],
];

export const dialogues = () => [
  ...Object.entries(buttons).map(([name, colors]) => [`dialogues/${name}_button`, button(colors)]),
  ...Object.entries(sides).flatMap(([name, colors]) => frame(name, colors)),
];
