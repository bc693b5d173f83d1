// What stands behind the figures. Each draws into a rectangle of the given size from the origin.
import { box, circle, radialGradient, verticalGradient } from '../pictures/svg.mjs';
import { seededRandom } from '../pipeline/random.mjs';
import { at, line, star, wash } from './wardrobe.mjs';

const times = (count, draw) => Array.from({ length: count }, (_, index) => draw(index)).join('');

const skies = {
  blood: ['#3a0620', '#b3173c', '#ff7a59'], night: ['#0b0a2e', '#2b2a86', '#6f5cf0'], dusk: ['#2a1170', '#b046b8', '#ffb07a'],
  day: ['#3fa9f5', '#8fd8ff', '#fff0cf'], dawn: ['#ff9a6b', '#ffd98a', '#fffbe0'], mint: ['#0f7f86', '#3fd0b4', '#d6fff0'],
  spell: ['#14052e', '#5a1aa8', '#2fe0b0'], amber: ['#6b2f10', '#d9822b', '#ffe2a0'], storm: ['#171a33', '#3c456e', '#8792b8'],
};

export function sky(name, width, height) {
  const [top, middle, bottom] = skies[name];
  return verticalGradient('sky', [[0, top], [0.55, middle], [1, bottom]]) + box(0, 0, width, height, 'url(#sky)') +
    radialGradient('aura', [[0, '#fff', 0.4], [1, '#fff', 0]]) + circle(width / 2, height * 0.52, Math.min(width, height) * 0.62, 'url(#aura)');
}

export function stars(width, height) {
  const random = seededRandom(5);
  return times(26, () => star(random.between(0, width), random.between(0, height * 0.6), random.between(3, 10), '#fff6d6'));
}

export const moon = (width, height) =>
  at(width * 0.78, height * 0.16, circle(0, 0, 84, '#fff', 'opacity=".14"') + circle(0, 0, 56, '#fff6d6') + circle(-18, -12, 11, '#ecd9a0') + circle(18, 18, 15, '#ecd9a0'));

export const sun = (width, height) => at(width * 0.2, height * 0.15, circle(0, 0, 86, '#fff', 'opacity=".3"') + circle(0, 0, 54, '#ffe14d'));

export const clouds = (width, height) => [[0.56, 0.1, 0.7], [-0.08, 0.3, 0.6], [0.76, 0.36, 0.5]].map(([x, y, scale]) =>
  at(x * width, y * height, `<g opacity=".8">${box(0, 40, 260, 46, '#fff', 'rx="23"')}${circle(80, 44, 42, '#fff')}${circle(146, 30, 54, '#fff')}</g>`, scale)).join('');

export const rays = (width, height) =>
  times(14, (index) => at(width / 2, height * 0.48, wash('M0 0L-90-800H90Z', '#fff', 0.13), 1, (index * 360) / 14));

export const town = (color, light = '#ffdc7a') => (width, height) => {
  const random = seededRandom(11);
  return times(Math.ceil(width / 72), (index) => {
    const x = index * 72;
    const top = height * random.between(0.42, 0.62);
    const roof = index % 3 ? `M${x - 6} ${top + 1}l42-36 42 36Z` : `M${x} ${top + 1}a36 34 0 0 1 72 0Z`;
    return box(x, top, 73, height, color) + wash(roof, color) +
      times(10, (pane) => (random.chance(0.55) ? box(x + 14 + (pane % 2) * 30, top + 16 + (pane >> 1) * 40, 14, 22, light, 'rx="7"') : ''));
  });
};

export const curtains = (width, height) => {
  const drape = wash(`M0 0H150Q130 ${height * 0.4} 30 ${height * 0.56}L60 ${height}H0Z`, '#8f0f33') +
    line(`M50 0Q50 ${height * 0.3} 10 ${height * 0.54}M100 0Q90 ${height * 0.36} 20 ${height * 0.55}`, '#5a0620', 7) + line(`M0 ${height * 0.57}l36-8`, '#ffc93c', 14);
  return `${drape}<g transform="translate(${width} 0) scale(-1 1)">${drape}</g>${times(Math.ceil(width / 90), (index) => circle(45 + index * 90, 6, 50, '#b3173c', 'stroke="#ffc93c" stroke-width="5"'))}`;
};

export const spotlight = (width, height) => wash(`M${width / 2 - 40} 0h80L${width / 2 + 260} ${height}h-520Z`, '#fff6d6', 0.26);

export const bricks = (width, height) => times(Math.ceil(height / 44), (row) =>
  times(Math.ceil(width / 96) + 1, (column) => box(column * 96 - (row % 2) * 48, row * 44, 90, 38, '#000', `rx="5" opacity="${(row + column * 2) % 3 ? 0.12 : 0.22}"`)));

export const arches = (glass) => (width, height) => times(3, (index) => {
  const x = width * (0.17 + index * 0.33);
  const pane = `M${x - 50} ${height * 0.62}V150q0-70 50-100 50 30 50 100V${height * 0.62}Z`;
  return wash(pane, glass, 0.55) + line(`${pane}M${x} 50V${height * 0.62}M${x - 50} 170h100M${x - 50} 280h100`, '#fff', 6, 0.6);
});

export function books(width, height) {
  const random = seededRandom(9);
  return times(Math.ceil(height / 130), (row) => box(0, row * 130 + 116, width, 14, '#3d1c0a', 'opacity=".7"') + times(Math.ceil(width / 30), (index) => {
    const tall = random.between(62, 100);
    return box(index * 30 + 2, row * 130 + 116 - tall, 26, tall, random.pick(['#b3173c', '#1f5fa8', '#1f8a5a', '#ffc93c', '#5a2fd2']), 'rx="3" opacity=".5"');
  }));
}

export const pulse = (width, height) =>
  line(`M0 ${height * 0.34}h30l16-50 24 100 18-50H${width - 96}l16-60 24 110 18-50h40`, '#fff', 8, 0.7) +
  [[0.14, 0.1], [0.86, 0.13], [0.1, 0.56]].map(([x, y]) => line(`M${x * width - 18} ${y * height}h36m-18-18v36`, '#fff', 14, 0.5)).join('');

export const sight = (width, height) => at(width / 2, height * 0.42,
  [200, 150].map((radius) => circle(0, 0, radius, 'none', 'stroke="#7dffb0" stroke-width="5" opacity=".6"')).join('') + line('M-260 0H260M0-260V260', '#7dffb0', 4, 0.6));

export const spiral = (width, height) => times(9, (index) => circle(width / 2 + (index % 2) * 12, height * 0.44, 60 + index * 44, 'none', 'stroke="#fff" stroke-width="18" opacity=".14"'));

export const hills = (far, near) => (width, height) =>
  wash(`M0 ${height * 0.56}Q${width * 0.25} ${height * 0.4} ${width * 0.55} ${height * 0.56}T${width} ${height * 0.5}V${height}H0Z`, far) +
  wash(`M0 ${height * 0.7}Q${width * 0.6} ${height * 0.54} ${width} ${height * 0.68}V${height}H0Z`, near);

export const cactus = (width, height) => at(width * 0.1, height * 0.6, line('M0 20V-120M-30-86v30q0 16 30 16M30-100v30q0 14-30 14', '#2f7a3c', 20));

export const road = (color, edge) => (width, height) => {
  const path = `M${width / 2 - 20} ${height * 0.44}h40L${width + 30} ${height}H-30Z`;
  return wash(path, color) + line(path, edge, 8);
};

export const bunting = (width) => line(`M0 40Q${width / 2} 110 ${width} 40`, '#fff', 4) + times(9, (index) => {
  const along = (index + 0.5) / 9;
  return at(along * width, 40 + 140 * along * (1 - along), wash('M-20 0H20L0 46Z', ['#e6354a', '#ffc93c', '#2fb84a'][index % 3]));
});

export function confetti(width, height) {
  const random = seededRandom(4);
  return times(46, () => at(random.between(0, width), random.between(0, height * 0.8),
    box(-9, -4, 18, 8, random.pick(['#ffe169', '#ff7bb0', '#6fd3ff', '#9bf06a', '#fff'])), 1, random.between(0, 180)));
}

export function rain(width, height) {
  const random = seededRandom(6);
  return line(times(70, () => `M${random.between(0, width)} ${random.between(0, height)}l-10 34`), '#cfe0ff', 3, 0.45);
}
