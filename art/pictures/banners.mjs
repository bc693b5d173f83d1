// The wide pictures of boards and events. They carry no text.
import { iconPicture } from './icons.mjs';
import { box, circle, embed, picture, radialGradient, verticalGradient } from './svg.mjs';

const width = 980, height = 220;

const rays = Array.from({ length: 12 }, (_, index) =>
  `<path d="M490 120l700-90v180Z" fill="#fff" opacity=".09" transform="rotate(${index * 30} 490 120)"/>`).join('');

function banner(packages, [top, bottom], middle, sides) {
  const icon = (name, x, y, size, id) => embed(iconPicture(packages, 'color', name), id, x - size / 2, y - size / 2, size);
  const pairs = sides.flatMap((name, index) =>
    [-1, 1].map((side) => icon(name, 490 + side * (175 + index * 125), index % 2 ? 90 : 130, 125 - index * 22, `side${index}${side}`)));
  const edge = (fill, more = '') => box(4, 4, width - 8, height - 8, fill, `rx="36" ${more}`);
  return picture(width, height,
    verticalGradient('sky', [[0, top], [1, bottom]]) + radialGradient('glow', [[0, '#fff6c2', 0.85], [1, '#fff6c2', 0]]) +
    `<clipPath id="edge">${edge('#000')}</clipPath><g clip-path="url(#edge)">${edge('url(#sky)')}${rays}${circle(490, 115, 170, 'url(#glow)')}</g>` +
    pairs.join('') + icon(middle, 490, 110, 180, 'middle') + edge('none', 'stroke="#2a0f5c" stroke-width="6"'));
}

export const banners = (packages) => [
  ['banners/prize', banner(packages, ['#ff7bb0', '#b3176a'], 'trophy', ['wrapped-gift', 'coin', 'sparkles'])],
  ['banners/event', banner(packages, ['#5fb8ff', '#3a2ab8'], 'glowing-star', ['ticket', 'star', 'sparkles'])],
];
