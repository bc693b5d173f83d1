// Puts the cast into frames: role cards and faces, last-move cards, the moderator's pictures, the narrator and hats.
import { iconPicture } from '../pictures/icons.mjs';
import { box, circle, embed, picture, verticalGradient } from '../pictures/svg.mjs';
import { moods, narrator, roles } from './roles.mjs';
import { sky } from './scenery.mjs';
import { lastMoves, scenes } from './tableaux.mjs';
import * as w from './wardrobe.mjs';

const frames = {
  dezaz: ['#ff8f86', '#b3173c'], city: ['#8fe3ff', '#2f7df2'], independent: ['#d2b0ff', '#6f3df0'], neutral: ['#ffe169', '#e08a12'],
};

// A blur whose faintest edge is made solid again: the outline that sets a figure off from its scenery.
const outlineFilter = '<filter id="outline" filterUnits="userSpaceOnUse" x="-200" y="-200" width="1168" height="1200">' +
  '<feGaussianBlur in="SourceAlpha" stdDeviation="5"/><feColorMatrix values="0 0 0 0 .1  0 0 0 0 .03  0 0 0 0 .25  0 0 0 14 -1.4"/>' +
  '<feComposite in="SourceGraphic"/></filter>';

const setting = ([skyName, ...layers], width, height) => sky(skyName, width, height) + layers.map((layer) => layer(width, height)).join('');

function framed(width, height, side, body) {
  const window = (fill, more = '') => box(20, 20, width - 40, height - 40, fill, `rx="26" ${more}`);
  const corners = [[24, 24], [width - 24, 24], [24, height - 24], [width - 24, height - 24]];
  return picture(width, height,
    `${outlineFilter}${verticalGradient('frame', frames[side].map((color, index) => [index, color]))}<clipPath id="window">${window('#fff')}</clipPath>` +
    box(3, 3, width - 6, height - 6, 'url(#frame)', `rx="40" stroke="${w.ink}" stroke-width="6"`) + `<g clip-path="url(#window)">${body}</g>` +
    window('none', `stroke="${w.ink}" stroke-width="9"`) + window('none', `stroke="${w.gold}" stroke-width="4"`) +
    corners.map(([x, y]) => w.star(x, y, 19, w.ink) + w.star(x, y, 14, '#fff6d6')).join(''));
}

const medal = (side, body) => picture(256, 256,
  `${outlineFilter}<clipPath id="round">${circle(128, 128, 120, '#fff')}</clipPath><g clip-path="url(#round)">${body}</g>` +
  circle(128, 128, 119, 'none', `stroke="${w.ink}" stroke-width="16"`) + circle(128, 128, 119, 'none', `stroke="${frames[side][0]}" stroke-width="8"`));

function figure(paint, person) {
  const layers = (...names) => paint(person, names).replace(/<\/?svg[^>]*>/g, '');
  const held = [person.holds ?? []].flat().map((prop) => (typeof prop === 'function' ? prop(person) : prop));
  return `<g filter="url(#outline)">${[person.behind, layers('rearHair', 'body', 'clothes'), person.wears,
    layers('head', 'mouth', 'beard', 'eyes', 'eyebrows', 'hair'), person.onHead, ...held].join('')}</g>`;
}

export function castPictures(packages, paint) {
  const icon = (name, size) => embed(iconPicture(packages, 'color', name), name, -size / 2, -size / 2, size);
  const stand = (person, x, y, scale) => w.at(x - 384 * scale, y - 882 * scale, figure(paint, person), scale);
  const cast = roles(icon);
  const poses = {
    normal: {}, happy: { ...moods.happy, holds: w.at(650, 740, icon('thumbs-up', 260)) },
    sad: { ...moods.sad, holds: w.at(650, 740, icon('thumbs-down', 260)) }, asking: { ...moods.talking, holds: w.at(670, 260, icon('red-question-mark', 240), 1, 14) },
  };
  const hats = {
    boss: w.fedora('#2a2046', '#e6354a'), magician: w.topHat('#241a4a', '#b046b8'), negotiator: w.bowler('#3d1c2a', w.gold),
    dezaz: w.flatCap('#4d4870'), wizard: w.pointedHat('#5a1aa8'),
  };
  const wires = { red: '#e6354a', yellow: w.gold, green: '#2fb84a', blue: '#2f7df2' };
  const props = {
    yellow_card: w.at(0, -8, w.slab(-56, -84, 112, 150, '#ffe14d', 14)) + w.at(0, 66, w.fist('#b98e6a'), 0.62),
    real_bullet: w.bullet('#d9662b'), blank_bullet: w.bullet(), revolver: w.at(-52, 16, w.revolver(w.gold), 0.6, -12),
    ...Object.fromEntries(Object.entries(wires).map(([name, color]) => [`${name}_wire`, w.wire(color)])),
  };
  return [
    ...Object.entries(cast).flatMap(([name, person]) => [
      [`roles/${name}`, framed(450, 650, person.side, setting(person.setting, 450, 650) + stand(person, 225, 634, 0.6))],
      [`roles/faces/${name}`, medal(person.side, sky(person.setting[0], 256, 256) + stand({ ...person, holds: [] }, 128, 304, 0.34))],
    ]),
    ...Object.entries(lastMoves(cast, stand, icon)).flatMap(([name, card]) => [
      [`lastmoves/${name}`, framed(450, 650, 'neutral', setting(card.setting, 450, 650) + card.body)],
      [`lastmoves/icons/${name}`, medal('neutral', sky(card.setting[0], 256, 256) + w.at(128, 128, icon(card.emblem, 160)))],
    ]),
    ...Object.entries(scenes(cast, stand, icon)).map(([name, scene]) => [`scenes/${name}`, framed(720, 480, 'independent', setting(scene.setting, 720, 480) + scene.body)]),
    ...Object.entries(poses).map(([name, pose]) => [`narrator/${name}`, picture(420, 420, outlineFilter + stand({ ...narrator, ...pose }, 210, 420, 0.5))]),
    ...Object.entries(props).map(([name, prop]) => [`props/${name}`, picture(200, 200, w.at(100, 100, prop))]),
    ...Object.entries(hats).map(([name, hat]) => [`hats/${name}`, picture(256, 176, hat, '64 -100 640 440')]),
  ];
}
