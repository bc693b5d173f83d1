// Rewards: the chests, the lucky wheel, the badges of achievements and the marks of the social pages.
import { box, circle, embed, picture, verticalGradient } from './svg.mjs';

const ink = '#2A0F5C';
const edge = (width, color = ink) => `stroke="${color}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`;
const shade = (id, [top, bottom]) => verticalGradient(id, [[0, top], [1, bottom]]);
const around = (count, centre, draw) =>
  Array.from({ length: count }, (_, index) => `<g transform="translate(${centre} ${centre}) rotate(${(360 * index) / count})">${draw(index)}</g>`).join('');

const metals = { bronze: ['#FFC794', '#B8622A'], silver: ['#FFFFFF', '#9AA6C8'], gold: ['#FFF3A6', '#F59A12'], stone: ['#D9D5E6', '#A39DB8'] };

const chest = (body, metal, jewel) => picture(260, 230, shade('body', body) + shade('metal', metal) +
  box(26, 104, 208, 112, 'url(#body)', `rx="14" ${edge(6)}`) + `<path d="M20 112V84Q20 22 82 22H178Q240 22 240 84V112Z" fill="url(#body)" ${edge(6)}/>` +
  `<path d="M26 66H234M30 150H230M30 184H230" opacity=".22" ${edge(4)}/><path d="M92 40H168" opacity=".45" ${edge(8, '#fff')}/>` +
  [50, 182].map((x) => box(x, 22, 28, 194, 'url(#metal)', `rx="9" ${edge(5)}`) + circle(x + 14, 58, 4, ink) + circle(x + 14, 186, 4, ink)).join('') +
  box(12, 98, 236, 26, 'url(#metal)', `rx="11" ${edge(5)}`) + `<path d="M100 84H160V140Q130 174 100 140Z" fill="url(#metal)" ${edge(5)}/>` +
  (jewel ? `<path d="M130 98L148 118 130 146 112 118Z" fill="${jewel}" ${edge(4)}/>` : `${circle(130, 114, 9, ink)}<path d="M130 116V136" ${edge(8)}/>`));

const chests = [
  chest(['#C9793A', '#7A3A16'], metals.bronze), chest(['#5FB8FF', '#2347B8'], metals.silver),
  chest(['#F0607A', '#A3153F'], metals.gold, '#7DFFB0'), chest(['#B58CFF', '#4A22B8'], metals.gold, '#62E0FF'),
];

const sectorColors = ['#8A55F5', '#F0478F', '#2F9BF2', '#FF9D2E'];

const wheel = {
  disc: picture(840, 840, '<radialGradient id="depth"><stop offset=".1" stop-color="#fff" stop-opacity=".45"/><stop offset=".7" stop-color="#fff" stop-opacity="0"/>' +
    '<stop offset="1" stop-color="#14063A" stop-opacity=".4"/></radialGradient>' +
    around(8, 420, (index) => `<path d="M0 0V-418A418 418 0 0 1 295.6-295.6Z" fill="${sectorColors[index % 4]}"/>`) +
    circle(420, 420, 418, 'url(#depth)') + around(8, 420, () => `<path d="M0 0V-416" ${edge(7, '#FFF3C4')}/>`)),
  rim: picture(940, 940, shade('gold', metals.gold) + circle(470, 470, 434, 'none', edge(68)) + circle(470, 470, 434, 'none', edge(56, 'url(#gold)')) +
    around(24, 470, (index) => circle(0, -434, 21, '#fff', 'opacity=".45"') + circle(0, -434, 13, index % 2 ? '#FFFDF0' : '#FF5C8A', edge(3, '#A8560A'))) +
    circle(470, 470, 78, 'url(#gold)', edge(7)) + circle(470, 470, 54, '#6F3DF0', edge(5)) +
    '<path d="M470 432l11 25 27 3-20 18 6 27-24-14-24 14 6-27-20-18 27-3Z" fill="#FFE169"/>'),
  marker: picture(120, 150, shade('red', ['#FF8F86', '#D81B45']) +
    `<path d="M60 144L17 78A50 50 0 1 1 103 78Z" fill="url(#red)" ${edge(7)}/>${circle(60, 54, 19, '#FFF3A6', edge(5))}`),
};

wheel.icon = picture(160, 160, embed(wheel.disc, 'disc', 16, 22, 128) + embed(wheel.rim, 'rim', 8, 14, 144) + embed(wheel.marker, 'marker', 62, 0, 36, 45));

const badge = (emblem, metal, field, stars) => picture(256, 256, shade('metal', metal) + shade('field', field) +
  '<filter id="grey"><feColorMatrix type="saturate" values="0"/></filter>' +
  `<path d="M128 8L230 62V178L128 248 26 178V62Z" fill="url(#metal)" ${edge(7)}/><path d="M128 32L209 75V166L128 221 47 166V75Z" fill="url(#field)" ${edge(4)}/>` +
  `<g ${stars ? '' : 'filter="url(#grey)" opacity=".5"'}>${embed(emblem, 'emblem', 72, 60, 112)}</g>` +
  Array.from({ length: stars }, (_, index) => `<path transform="translate(${128 + (index - (stars - 1) / 2) * 38} 200)" ` +
    `d="M0-20l6 13 14 2-10 10 2 14-12-7-12 7 2-14-10-10 14-2Z" fill="#FFE169" ${edge(4)}/>`).join(''));

const badges = (name, emblem) => [
  [`badges/${name}_locked`, badge(emblem, metals.stone, ['#BDB6D2', '#958DB0'], 0)],
  ...['bronze', 'silver', 'gold'].flatMap((metal, index) => [
    [`badges/${name}_${index + 1}`, badge(emblem, metals[metal], ['#8A55F5', '#3A1A96'], index + 1)],
    [`badges/${name}_${index + 1}_begun`, badge(emblem, metals[metal], ['#BDB6D2', '#958DB0'], 0)],
  ]),
];

const pageMark = (colors, sign) => picture(160, 160, shade('face', colors) + box(6, 6, 148, 148, 'url(#face)', `rx="42" ${edge(6)}`) + sign);

// The icon function gives a picture of the icon set by its name.
export const rewards = (icon) => [
  ...chests.map((svg, index) => [`chests/${index + 1}`, svg]),
  ...Object.entries(wheel).map(([name, svg]) => [`wheel/${name}`, svg]),
  ...['shield', 'dagger', 'crystal-ball', 'crown'].flatMap((name) => badges(name, icon(name))),
  ['Images/telegram', pageMark(['#6FD3FF', '#2F7DF2'], '<path d="M30 80L126 40 106 122 80 100 64 116 60 92Z" fill="#fff"/><path d="M60 92L108 58 72 98 64 116Z" fill="#BFE2FF"/>')],
  ['Images/instagram', pageMark(['#B04AF0', '#FF7B4A'], `<path d="M34 58H56L64 44H96L104 58H126V116H34Z" fill="#fff" ${edge(8, '#fff')}/>${circle(80, 85, 19, 'none', edge(9, '#D8509A'))}`)],
];
