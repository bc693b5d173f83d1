// The town, at dusk for the menus and by night and by day for the match.
import { seededRandom } from '../pipeline/random.mjs';
import { box, circle, picture, radialGradient, verticalGradient } from './svg.mjs';

const width = 1080;
const height = 1920;

function roof(random, x, y, span, color) {
  const kind = random.pick(['gable', 'gable', 'chimney', 'dome', 'flat']);
  if (kind === 'flat') return box(x - 6, y - 10, span + 12, 14, color, 'rx="3"');
  if (kind === 'dome') {
    return `<path d="M${x} ${y + 1}a${span / 2} ${span * 0.42} 0 0 1 ${span} 0Z" fill="${color}"/>` +
      box(x + span / 2 - 3, y - span * 0.42 - 26, 6, 30, color);
  }
  const gable = `<path d="M${x - 8} ${y + 2}L${x + span / 2} ${y - span * 0.45}L${x + span + 8} ${y + 2}Z" fill="${color}"/>`;
  return kind === 'chimney' ? gable + box(x + span * 0.72, y - span * 0.38, 13, span * 0.4, color) : gable;
}

function skyline(random, { ground, heights, spans, color, light, lit }) {
  let svg = '';
  for (let x = -20; x < width + 20; ) {
    const span = random.between(...spans);
    const top = ground - random.between(...heights);
    svg += box(x, top, span, height - top, color) + roof(random, x, top, span, color);
    for (let row = top + 22; row < ground - 10; row += 44) {
      for (let column = x + 14; column < x + span - 26; column += 34) {
        if (random.chance(lit)) svg += box(column, row, 17, 24, light, `rx="8" opacity="${random.between(0.55, 1)}"`);
      }
    }
    x += span + random.between(-6, 0);
  }
  return svg;
}

const stars = (random, count, lowest) =>
  Array.from({ length: count }, () =>
    circle(random.between(0, width), random.between(0, lowest), random.between(1, 3.4), '#fff', `opacity="${random.between(0.35, 0.95)}"`)).join('');

const cloud = (x, y, scale, color, opacity) =>
  `<g transform="translate(${x} ${y}) scale(${scale})" opacity="${opacity}">` +
  box(0, 40, 260, 46, color, 'rx="23"') + circle(80, 44, 42, color) + circle(140, 30, 54, color) + circle(196, 50, 34, color) + '</g>';

function skyBody(x, y, radius, { glow, surface, craters }) {
  const spots = [[-0.35, -0.25, 0.2], [0.3, 0.3, 0.26], [0.35, -0.45, 0.12], [-0.25, 0.5, 0.13]];
  return radialGradient('glow', [[0, glow, 0.8], [0.38, glow, 0.35], [1, glow, 0]]) +
    radialGradient('surface', [[0, surface[0]], [0.75, surface[1]], [1, surface[2]]]) +
    circle(x, y, radius * 2.6, 'url(#glow)') + circle(x, y, radius, 'url(#surface)') +
    (craters ? spots.map(([dx, dy, size]) => circle(x + dx * radius, y + dy * radius, size * radius, craters, 'opacity=".45"')).join('') : '');
}

const sky = (stops) => verticalGradient('sky', stops) + box(0, 0, width, height, 'url(#sky)');

function dusk({ withMoon }) {
  const random = seededRandom(7);
  return picture(width, height, [
    sky([[0, '#160b3d'], [0.28, '#3a1c86'], [0.5, '#7a35c9'], [0.64, '#e05fae'], [0.72, '#ffb07a']]),
    stars(random, 110, 760),
    withMoon ? skyBody(540, 640, 235, { glow: '#ffd98a', surface: ['#fff6d6', '#ffe6a6', '#ffd57e'], craters: '#e9b85c' }) : '',
    cloud(-60, 520, 1.25, '#fff', 0.16), cloud(760, 430, 1.35, '#fff', 0.14),
    cloud(640, 800, 1.1, '#ffd9f0', 0.28), cloud(60, 860, 1, '#ffd9f0', 0.25),
    skyline(random, { ground: 1130, heights: [120, 300], spans: [70, 140], color: '#8a3fae', light: '#ffd98a', lit: 0.28 }),
    skyline(random, { ground: 1210, heights: [90, 250], spans: [80, 150], color: '#5a2a99', light: '#ffdc7a', lit: 0.42 }),
    skyline(random, { ground: 1330, heights: [60, 190], spans: [100, 170], color: '#37197a', light: '#ffe28a', lit: 0.5 }),
    verticalGradient('mist', [[0, '#1b0d4a', 0], [0.45, '#1b0d4a', 0.85], [1, '#120735']]),
    box(0, 1130, width, 790, 'url(#mist)'),
  ].join(''));
}

const night = {
  sky: [[0, '#0b0a2e'], [0.35, '#1d1a5e'], [0.7, '#3a2f8f'], [1, '#2a1f6b']],
  body: { glow: '#aab6ff', surface: ['#ffffff', '#e6ebff', '#c7d0ff'], craters: '#aab4e8' },
  stars: 120, clouds: 0.08, houses: ['#272371', '#1e1a5c', '#171347'], light: '#ffd873',
  ground: ['#1f1a58', '#100c36'], spotlight: '#6f5cf0',
};

const day = {
  sky: [[0, '#3fa9f5'], [0.4, '#8fd8ff'], [0.75, '#ffe7c2'], [1, '#ffd9a8']],
  body: { glow: '#fff0a8', surface: ['#fffbe0', '#ffe14d', '#ffc928'] },
  stars: 0, clouds: 0.8, houses: ['#a9c9ee', '#8bb0e2', '#6f97d3'], light: '#ffffff',
  ground: ['#8ccf6d', '#3f9a55'], spotlight: '#fffbe0',
};

// One seed for the houses, so that day fades into night over the same town.
function square(palette) {
  const random = seededRandom(21);
  const row = (index, ground, heights, spans) =>
    skyline(random, { ground, heights, spans, color: palette.houses[index], light: palette.light, lit: 0.33 });
  return picture(width, height, [
    sky(palette.sky),
    stars(seededRandom(3), palette.stars, 520),
    skyBody(890, 215, 64, palette.body),
    cloud(60, 170, 0.9, '#fff', palette.clouds), cloud(560, 260, 0.7, '#fff', palette.clouds * 0.85),
    row(0, 520, [90, 230], [70, 140]), row(1, 590, [70, 200], [80, 150]), row(2, 650, [50, 140], [100, 170]),
    verticalGradient('ground', [[0, palette.ground[0]], [1, palette.ground[1]]]),
    '<path d="M0 610Q540 520 1080 610V1920H0Z" fill="url(#ground)"/>',
    radialGradient('spotlight', [[0, palette.spotlight, 0.6], [1, palette.spotlight, 0]]),
    '<ellipse cx="540" cy="1010" rx="760" ry="720" fill="url(#spotlight)"/>',
  ].join(''));
}

export const backdrops = () => [
  ['backdrops/menu', dusk({ withMoon: true })],
  ['backdrops/page', dusk({ withMoon: false })],
  ['backdrops/night', square(night)],
  ['backdrops/day', square(day)],
];
