// The shop: growing piles of coins and gems, the cards' and offers' backgrounds, and the marks on them.
import { box, circle, picture, verticalGradient } from './svg.mjs';

const ink = '#2A0F5C';
const line = (width = 4, color = ink) => `stroke="${color}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`;
const fade = (id, ...colors) => verticalGradient(id, colors.map((color, index) => [index / (colors.length - 1), color]));
const glow = (id, color, opacity) => `<radialGradient id="${id}"><stop stop-color="${color}" stop-opacity="${opacity}"/>` +
  `<stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`;
const at = (x, y, scale, turn, body) => `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${body}</g>`;
const times = (count, draw) => Array.from({ length: count }, (_, index) => draw(index)).join('');
const oval = (x, y, across, down, fill, extra = '') => `<ellipse cx="${x}" cy="${y}" rx="${across}" ry="${down}" fill="${fill}" ${extra}/>`;

const star = (points, outer, inner) => `M${times(2 * points, (index) => {
  const angle = (Math.PI * index) / points, radius = index % 2 ? inner : outer;
  return `${(Math.sin(angle) * radius).toFixed(1)} ${(-Math.cos(angle) * radius).toFixed(1)} `;
})}Z`;

const sparkle = (x, y, size, opacity = 1) =>
  at(x, y, size / 10, 0, `<path d="M0-10Q1-1 10 0 1 1 0 10-1 1-10 0-1-1 0-10Z" fill="#fff" opacity="${opacity}"/>`);

const rays = (x, y, length, count, fill) => times(count, (index) =>
  at(x, y, 1, (360 * index) / count, `<path d="M0 0L${(-length * 1.6) / count} ${-length}H${(length * 1.6) / count}Z" fill="${fill}"/>`));

// Piles

const materials = fade('gold', '#FFF3A6', '#FFC62E', '#F59A12') + fade('wood', '#B9682F', '#6E3414') + fade('cloth', '#F0607A', '#A3153F') +
  fade('velvet', '#9468FF', '#4A22B8') + fade('screen', '#FF7BB0', '#D02470') + glow('shine', '#FFFFFF', 0.75);
const goldLine = line(3.5, '#8A4A06');

const coin = circle(0, 3, 34, '#D9780A', goldLine) + circle(0, 0, 34, 'url(#gold)', goldLine) + circle(0, 0, 25, '#FFB820', line(2.5, '#E08A0C')) +
  `<path d="${star(5, 18, 8.5)}" fill="#FFF3A6" ${line(2, '#E08A0C')}/><path d="M-27-9A28 28 0 0 1-9-27" fill="none" ${line(3.5, '#fff')}/>`;

const stack = (height) => times(height, (level) => at((level * 7) % 5 - 2, -13 * level, 1, 0,
  `<path d="M-38 0v12a38 15 0 0 0 76 0V0Z" fill="#F09A14" ${goldLine}/>${oval(0, 0, 38, 15, 'url(#gold)', goldLine)}${oval(0, 0, 25, 8.5, '#FFB820')}`));

const gem = `<path d="M-22-28H22L40-6 0 38-40-6Z" fill="#39B4F5" ${line(4, '#123A8C')}/><path d="M-22-28L-16-6H-40Z" fill="#9BE6FF"/>` +
  '<path d="M-22-28H0L-16-6Z" fill="#E6FBFF"/><path d="M0-28L16-6H-16Z" fill="#B5EEFF"/><path d="M0-28H22L16-6Z" fill="#7AD8FF"/>' +
  '<path d="M-16-6H16L0 38Z" fill="#62CEFF"/><path d="M16-6H40L0 38Z" fill="#1C7FE0"/>' +
  `<path d="M-22-28H22L40-6 0 38-40-6Z" fill="none" ${line(4, '#123A8C')}/>`;

const strew = (piece, places) => places.map(([x, y, scale, turn = 0]) => at(x, y, scale, turn, piece)).join('');

// Rows that narrow towards the top, the farthest first.
const heap = (piece, x, y, rows, scale) => times(rows, (row) => times(row + 2, (place) =>
  at(x + (place - (row + 1) / 2) * 50 * scale, y - (rows - 1 - row) * 30 * scale + ((place * 5) % 3) * 4, scale, ((row * 3 + place) * 37) % 50 - 25, piece)));

const sack = (piece, cloth) => `<path d="M92 92Q70 64 84 56H216Q230 64 208 92Z" fill="url(#${cloth})" ${line()}/>${heap(piece, 150, 62, 2, 0.72)}` +
  `<path d="M80 70Q150 98 220 70L200 108Q262 160 244 212 236 238 150 238T56 212Q38 160 100 108Z" fill="url(#${cloth})" ${line()}/>` +
  `<path d="M86 150Q72 178 78 202" fill="none" opacity=".45" ${line(8, '#fff')}/><path d="M98 106Q150 124 202 106" fill="none" ${line(15)}/>` +
  `<path d="M98 106Q150 124 202 106" fill="none" ${line(8, '#FFD34E')}/>${at(150, 178, 0.9, 0, piece)}`;

const chest = (piece, body, rows) => `<path d="M52 130L62 52Q66 26 96 26H204Q234 26 238 52L248 130Z" fill="url(#gold)" ${line()}/>` +
  `<path d="M68 126L76 58Q78 42 98 42H202Q222 42 224 58L232 126Z" fill="url(#${body})"/>${circle(150, 110, 100, 'url(#shine)')}${heap(piece, 150, 128, rows, 0.74)}` +
  box(46, 140, 208, 92, `url(#${body})`, `rx="12" ${line()}`) + `<path d="M50 176H250M50 204H250" opacity=".3" ${line(3)}/>` +
  [46, 228].map((x) => box(x, 140, 26, 92, 'url(#gold)', `rx="8" ${line()}`)).join('') + box(38, 132, 224, 24, 'url(#gold)', `rx="10" ${line()}`) +
  `<path d="M128 140H172V178Q150 202 128 178Z" fill="url(#gold)" ${line()}/>${circle(150, 163, 7, ink)}<path d="M150 165V178" ${line(6)}/>`;

const television = (piece) => `<path d="M120 26L146 60 178 22" fill="none" ${line(7)}/>${circle(120, 26, 8, '#FFD34E', line())}${circle(178, 22, 8, '#FFD34E', line())}` +
  box(52, 58, 196, 150, 'url(#velvet)', `rx="32" ${line(5)}`) + box(70, 76, 160, 114, 'url(#screen)', `rx="20" ${line()}`) +
  `<path d="M132 104L178 133 132 162Z" fill="#fff" ${line(9, '#fff')}/>${strew(piece, [[58, 204, 0.85, -18], [240, 198, 1.05, 14]])}`;

const crown = `<path d="M-40 20L-48-24-22-4 0-36 22-4 48-24 40 20Z" fill="url(#gold)" ${line()}/>${circle(0, 5, 8, '#F0445A', line(3))}`;

function piles(name, piece, few, cloth) {
  const spill = strew(piece, [[34, 216, 0.68, -20], [266, 214, 0.74, 18]]);
  const sizes = {
    1: few[0],
    2: few[1],
    3: sack(piece, cloth) + spill,
    4: chest(piece, 'wood', 2) + spill,
    5: chest(piece, cloth, 3) + at(156, 40, 0.95, 8, crown) + spill + strew(piece, [[78, 230, 0.6, 12], [222, 232, 0.58, -14], [28, 176, 0.55, 25], [274, 170, 0.55, -25]]),
    video: television(piece),
  };
  return Object.entries(sizes).map(([size, body]) => [`shop/piles/${name}_${size}`, picture(300, 260,
    materials + oval(150, 234, 124, 18, '#14063A', 'opacity=".28"') + body + sparkle(42, 70, 15) + sparkle(262, 92, 12) + sparkle(238, 38, 8))]);
}

const fewCoins = [
  at(118, 204, 1.35, 0, stack(4)) + at(188, 180, 1.45, 12, coin),
  at(150, 176, 1.25, 0, stack(8)) + at(78, 204, 1.2, 0, stack(5)) + at(224, 206, 1.2, 0, stack(4)) + at(152, 192, 1.3, -10, coin),
];
const fewGems = [
  strew(gem, [[92, 190, 1.1, -22], [172, 156, 1.9, 10]]),
  strew(gem, [[98, 122, 1.2, -24], [204, 120, 1.25, 22], [62, 196, 1.05, -30], [240, 196, 1.05, 28], [150, 164, 1.9, 0]]),
];

// Backgrounds: [light, middle, dark]

const hues = {
  sky: ['#7FE0FF', '#3590F0', '#2347B8'], amber: ['#FFD873', '#FF9A2E', '#D4531A'], violet: ['#C59BFF', '#8150F0', '#4A22B8'],
  rose: ['#FFA3C8', '#F04A92', '#A01C6E'], teal: ['#8CF5E0', '#22B8B8', '#14689A'], leaf: ['#C4F57E', '#4CC456', '#1B7F52'],
};
const offerHues = { royal: ['#C566F5', '#6A2AD0', '#2E1178'], ocean: ['#3FD0F0', '#1E6AD8', '#182A85'], ember: ['#FFA040', '#E0384E', '#74134E'] };

function plate(width, height, [light, middle, dark], { radius, rim, sun, decor }) {
  const inner = (fill, extra = '') => box(12, 12, width - 24, height - 34, fill, `rx="${radius - 9}" ${extra}`);
  return picture(width, height, fade('body', light, middle, dark) + fade('rim', ...rim) + glow('sun', '#FFFFFF', 0.6) +
    `<radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${sun[2] * 1.7}"><stop stop-color="#fff" stop-opacity=".4"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>` +
    `<clipPath id="inside">${inner('#000')}</clipPath>` + box(3, 3, width - 6, height - 6, dark, `rx="${radius}" ${line(5)}`) +
    box(5.5, 5.5, width - 11, height - 21, 'url(#rim)', `rx="${radius - 3}"`) + inner('url(#body)') +
    `<g clip-path="url(#inside)">${rays(sun[0], sun[1], sun[2] * 1.7, 14, 'url(#ray)')}${circle(...sun, 'url(#sun)')}${decor}</g>` +
    inner('none', `opacity=".35" ${line(2.5)}`));
}

const stars = (width, height, count) => times(count, (index) =>
  sparkle(30 + ((index * 337) % (width - 60)), 30 + ((index * 191) % (height - 60)), 4 + ((index * 7) % 9), 0.2 + (index % 4) * 0.12));

const skyline = (width, ground, opacity) => `<g fill="#14063A" opacity="${opacity}">${times(Math.ceil(width / 62), (index) => {
  const x = index * 62, top = ground - 60 - ((index * 47) % 80);
  return `<path d="M${x} ${ground}V${top}${index % 3 ? `l31 ${-(index % 2) * 34} 31 ${(index % 2) * 34}` : 'a31 34 0 0 1 62 0'}V${ground}Z"/>`;
})}</g>`;

const goldRim = ['#FFF3A6', '#FFC62E', '#E8860F'];

const card = (hue) => plate(320, 500, hue, {
  radius: 40, rim: ['#FFFFFF', hue[0], hue[1]], sun: [160, 215, 160],
  decor: `<path d="M0 330Q160 302 320 330V500H0Z" fill="#14063A" opacity=".22"/>${stars(320, 300, 5)}`,
});

const offer = (hue, width, height) => plate(width, height, hue, {
  radius: 52, rim: goldRim, sun: [width / 2, height * 0.45, width * 0.36], decor: stars(width, height, 26) + skyline(width, height - 20, 0.3),
});

const stage = (hue) => plate(560, 500, hue, { radius: 52, rim: goldRim, sun: [280, 240, 250], decor: stars(560, 500, 12) });

const itemFrame = (hue) => plate(220, 250, hue, { radius: 34, rim: goldRim, sun: [110, 110, 105], decor: '' });

const page = (top, bottom, motif) => picture(1080, 1920, fade('wall', top, bottom) + glow('lamp', top, 0.9) + box(0, 0, 1080, 1920, 'url(#wall)') +
  circle(540, 500, 760, 'url(#lamp)') + times(15 * 9, (index) => {
    const row = Math.floor(index / 9);
    return at((index % 9) * 135 + (row % 2) * 67, row * 135, 1, 0, `<path d="${motif}" fill="#fff" opacity=".045"/>`);
  }) + skyline(1080, 1720, 0.35) + box(0, 1720, 1080, 200, '#14063A', 'opacity=".35"'));

// Marks

const awning = picture(1080, 300, fade('red', '#8F1030', '#F0445A') + fade('cream', '#C9A9B8', '#FFF6E6') + times(10, (index) =>
  `<path d="M${index * 108} 0h108v244a54 50 0 0 1-108 0Z" fill="#0A0420" opacity=".35"/>` +
  `<path d="M${index * 108} -4h108v232a54 50 0 0 1-108 0Z" fill="url(#${index % 2 ? 'cream' : 'red'})" ${line()}/>`));

const tab = (colors, rim) => picture(220, 150, fade('face', ...colors) + box(3, 3, 214, 144, colors[2], `rx="32" ${line(5)}`) +
  box(7, 7, 206, 128, 'url(#face)', `rx="28" ${line(3, rim)}`) + box(18, 14, 184, 44, '#fff', 'rx="20" opacity=".14"'));

const marks = {
  awning,
  tab_on: tab(['#FFE680', '#FFB02E', '#D9700A'], '#FFF3C4'),
  tab_off: tab(['#5B38C9', '#3B1F9A', '#28126E'], '#7B5CF0'),
  ribbon: picture(220, 60, fade('band', '#FF6B6B', '#D81B45') + `<path d="M4 5H216L202 30 216 55H4L18 30Z" fill="url(#band)" ${line()}/><path d="M22 13H198" opacity=".45" ${line(4, '#fff')}/>`),
  discount: picture(130, 130, fade('burst', '#FF6B6B', '#D81B45') + at(65, 65, 1, 0, `<path d="${star(12, 61, 49)}" fill="url(#burst)" ${line(5, '#FFF3A6')}/>`)),
  sold_out: picture(560, 150, box(6, 6, 548, 138, '#C4163C', `rx="22" ${line(8, '#fff')}`) + box(24, 24, 512, 102, 'none', `rx="12" stroke-dasharray="18 14" ${line(4, '#FFD0D8')}`)),
  sign: picture(1000, 110, fade('plank', '#7B52F0', '#43219F') + fade('gold', ...goldRim) +
    `<path d="M40 8H960L994 55 960 102H40L6 55Z" fill="url(#plank)" ${line(10)}/><path d="M40 8H960L994 55 960 102H40L6 55Z" fill="none" ${line(4, 'url(#gold)')}/>` +
    [42, 958].map((x) => at(x, 55, 1, 0, `<path d="${star(4, 15, 6)}" fill="#FFD34E"/>`)).join('')),
};

export const shop = () => [
  ...piles('coin', coin, fewCoins, 'cloth'),
  ...piles('gem', gem, fewGems, 'velvet'),
  ...Object.entries(hues).map(([name, hue]) => [`shop/cards/${name}`, card(hue)]),
  ...['amber', 'teal', 'violet', 'leaf', 'sky'].map((name) => [`shop/stages/${name}`, stage(hues[name])]),
  ...Object.entries(offerHues).flatMap(([name, hue]) => [
    [`shop/offers/${name}`, offer(hue, 1000, 580)],
    [`shop/offers/${name}_preview`, offer(hue, 940, 1100)],
    [`shop/offers/${name}_frame`, itemFrame(hue)],
  ]),
  ...Object.entries(marks).map(([name, svg]) => [`shop/marks/${name}`, svg]),
  ['shop/pages/normal', page('#3D1C96', '#170A45', star(4, 40, 22))],
  ['shop/pages/gifting', page('#96195F', '#3A0A3F', 'M0 30C-52-6-22-42 0-16 22-42 52-6 0 30Z')],
];
