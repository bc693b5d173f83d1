// Settings for icons: what makes one a sticker, a badge, a banner or a coupon.
import { box, circle, embed, picture, verticalGradient } from '../pictures/svg.mjs';

const ink = '#2a0f5c';

export const palettes = {
  violet: ['#b58cff', '#6f3df0'], gold: ['#ffe169', '#ff9d1e'], blue: ['#6fd3ff', '#2f7df2'],
  red: ['#ff8f86', '#e6354a'], green: ['#9bf06a', '#2fb84a'], night: ['#4a2db0', '#1a0d52'],
};

const shade = (palette) => verticalGradient('shade', [[0, palettes[palette][0]], [1, palettes[palette][1]]]);

// A blur whose faintest edge is made solid again gives a border with round corners.
export const dieCut = (icon) => picture(256, 256,
  '<filter id="cut"><feGaussianBlur in="SourceAlpha" stdDeviation="5"/>' +
  '<feColorMatrix values="0 0 0 0 1  0 0 0 0 1  0 0 0 0 1  0 0 0 24 -.6"/><feComposite in="SourceGraphic"/></filter>' +
  `<g filter="url(#cut)">${box(0, 0, 256, 256, '#fff', 'opacity="0"')}${embed(icon, 'icon', 18, 18, 220)}</g>`);

export const badge = (icon, palette) => picture(256, 256,
  shade(palette) + box(6, 6, 244, 244, 'url(#shade)', `rx="64" stroke="${ink}" stroke-width="8"`) + embed(icon, 'icon', 44, 44, 168));

export const frame = (palette) => picture(256, 256,
  shade(palette) + box(14, 14, 228, 228, 'none', `rx="58" stroke="${ink}" stroke-width="26"`) +
  box(14, 14, 228, 228, 'none', 'rx="58" stroke="url(#shade)" stroke-width="16"') +
  [[128, 14], [128, 242], [14, 128], [242, 128]].map(([x, y]) => circle(x, y, 11, '#fff', `stroke="${ink}" stroke-width="4"`)).join(''));

export const banner = (icon, palette) => picture(960, 320,
  shade(palette) + box(0, 0, 960, 320, 'url(#shade)', 'rx="40"') + circle(170, 160, 130, '#fff', 'opacity=".2"') +
  [[400, 50, 18], [560, 260, 30], [720, 80, 44], [880, 230, 22]].map(([x, y, radius]) => circle(x, y, radius, '#fff', 'opacity=".12"')).join('') +
  embed(icon, 'icon', 75, 65, 190));

export const coupon = (icon) => picture(256, 256,
  shade('gold') +
  `<path d="M26 50H230q16 0 16 16v38a24 24 0 0 0 0 48v38q0 16-16 16H26q-16 0-16-16V152a24 24 0 0 0 0-48V66q0-16 16-16Z" ` +
  `fill="url(#shade)" stroke="${ink}" stroke-width="7"/>${circle(128, 128, 64, '#fff', 'opacity=".55"')}${embed(icon, 'icon', 76, 76, 104)}`);

export const card = (emblem, palette) => picture(360, 520,
  shade(palette) + box(5, 5, 350, 510, 'url(#shade)', `rx="34" stroke="${ink}" stroke-width="8"`) +
  box(26, 26, 308, 468, 'none', 'rx="20" stroke="#ffe169" stroke-width="5"') + (emblem ? embed(emblem, 'emblem', 60, 130, 240) : ''));
