// Faces come from fixed recipes: left to chance, moustaches meet hair buns.
import { readSource } from '../pipeline/cache.mjs';
import { box, circle, embed, picture, verticalGradient } from './svg.mjs';

const hairColors = ['2c1b18', '2c1b18', '724133', 'a55728', '2c1b18', 'b58143'];
const skinColors = ['f1c3a5', 'c68e7a', 'f1c3a5', 'b98e6a', 'f1c3a5', 'a36b4f'];
const clothesColors = ['b11f1f', '0b3286', '147f3c', 'eab308', '731ac3', 'ec4899', 'f97316', 'e8e9e6'];
const discColors = [['#8fdcff', '#3f8cf0'], ['#ffd98a', '#ff9142'], ['#c9b0ff', '#8a5cf0'], ['#b4f08a', '#43b85a'], ['#8ff0dc', '#2aa89a']];

const cycle = (list, index) => list[index % list.length];

// Odd avatars are men, even ones women.
export function avatarRecipe(number) {
  const woman = number % 2 === 0;
  const pair = number >> 1;
  return {
    eyes: cycle(['happy', 'wide', 'wink', 'happy'], pair + (woman ? 0 : 1)),
    mouth: cycle(['smile', 'laugh', 'laugh', 'smile'], pair * 3 + number),
    eyebrows: cycle(['raised', 'happy', 'neutral'], pair),
    hair: cycle(woman ? ['sideComed', 'bun', 'sideComed'] : ['undercut', 'spiky', 'sideComed'], pair),
    rearHair: woman && pair % 3 !== 1 ? cycle(['longWavy', 'longStraight', 'shoulderHigh', 'neckHigh'], pair) : undefined,
    beard: !woman && pair % 2 ? cycle(['fullBeard', 'chin', 'moustacheTwirl', 'chinMoustache'], pair >> 1) : undefined,
    clothes: cycle(woman ? ['dress', 'turtleNeck', 'tShirt', 'openJacket'] : ['shirt', 'openJacket', 'tShirt', 'turtleNeck'], pair),
    hairColor: cycle(hairColors, pair + number),
    skinColor: cycle(skinColors, pair * 5 + number),
    clothesColor: cycle(clothesColors, number * 3 + pair),
  };
}

const cast = {
  boss: { hair: 'undercut', hairColor: '2c1b18', eyes: 'wink', mouth: 'laugh', eyebrows: 'raised',
    clothes: 'openJacket', clothesColor: 'b11f1f', skinColor: 'f1c3a5' },
  lady: { hair: 'sideComed', rearHair: 'longWavy', hairColor: 'a55728', eyes: 'happy', mouth: 'smile', eyebrows: 'happy',
    clothes: 'turtleNeck', clothesColor: 'eab308', skinColor: 'f1c3a5' },
  rival: { hair: 'undercut', beard: 'chinMoustache', hairColor: '2c1b18', eyes: 'happy', mouth: 'laugh', eyebrows: 'angry',
    clothes: 'shirt', clothesColor: '0b3286', skinColor: 'b98e6a' },
};

const layers = ['rearHair', 'body', 'head', 'clothes', 'mouth', 'beard', 'eyes', 'eyebrows', 'hair'];

// The painter draws a recipe, or only some layers of it.
export async function loadPainter(packages) {
  const parts = await packages.load('@dicebear/toon-head/lib/components/index.js');
  return (recipe, wanted = layers, size = 768) => {
    const choices = { body: 'body', head: 'head', ...recipe };
    const colors = { hair: `#${recipe.hairColor}`, skin: `#${recipe.skinColor}`, clothes: `#${recipe.clothesColor}` };
    const drawn = wanted.filter((layer) => choices[layer]).map((layer) =>
      `<g fill="none" transform="translate(0 ${layer === 'rearHair' ? 10 : 0})">${parts[layer][choices[layer]]({}, colors)}</g>`);
    return picture(size, size, drawn.join(''), '0 0 768 768');
  };
}

export function onDisc(face, index) {
  const [top, bottom] = cycle(discColors, index);
  return picture(256, 256,
    verticalGradient('disc', [[0, top], [1, bottom]]) + `<clipPath id="round">${circle(128, 128, 127, '#fff')}</clipPath>` +
    `<g clip-path="url(#round)">${box(0, 0, 256, 256, 'url(#disc)')}${embed(face, 'face', -14, 4, 284)}</g>`);
}

// The shoulders end in a straight cut, which a fade hides on any backdrop.
function fadedAtFoot(width, height, body) {
  return picture(width, height,
    verticalGradient('fade', [[0.76, '#fff'], [0.94, '#000']]) + `<mask id="foot">${box(0, 0, width, height, 'url(#fade)')}</mask>` +
    `<g mask="url(#foot)">${body}</g>`);
}

export function characters(paint) {
  const figure = (name, x, y) => embed(paint(cast[name]), name, x, y, 620);
  const boss = (x, y) => figure('boss', x, y + 12) + embed(readSource('svg/props/hat.svg'), 'hat', x + 92, y, 460, 260);
  return [
    ['characters/boss', picture(620, 632, boss(0, 0))],
    ['characters/lady', picture(620, 620, figure('lady', 0, 0))],
    ['characters/rival', picture(620, 620, figure('rival', 0, 0))],
    ['characters/trio', fadedAtFoot(1080, 672, figure('rival', -70, 52) + figure('lady', 530, 52) + boss(230, 0))],
  ];
}
