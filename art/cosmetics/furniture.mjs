// What stands around a player at the match table: his chair, frame, speaker, grave and table item, and the marks
// that the match puts on his seat.
import { box, circle, embed, picture, verticalGradient } from '../pictures/svg.mjs';
import { markSkeleton, motions, ringSkeleton, wingSkeleton } from './motions.mjs';

const ink = 'stroke="#2A0F5C" stroke-width="5" stroke-linejoin="round"';

const metals = {
  velvet: ['#6A4AD6', '#35198A'], gold: ['#FFE88A', '#E8860F'], ice: ['#E3F8FF', '#4FA3F0'],
  stone: ['#D9D5EA', '#7D7899'], ember: ['#FFB36B', '#E6354A'],
};

const shade = (id, [top, bottom]) => verticalGradient(id, [[0, top], [1, bottom]]);

const ringOf = (count, radius, draw) => Array.from({ length: count }, (_, index) => {
  const angle = (2 * Math.PI * index) / count;
  return draw(110 + Math.sin(angle) * radius, 110 - Math.cos(angle) * radius, (360 * index) / count);
}).join('');

// [frame, cushion, outline of the back]
const chairs = {
  Default: ['velvet', ['#3A2390', '#241263'], 'M22 200V84Q22 22 110 22T198 84V200Z'],
  1: ['gold', ['#F0546A', '#8F1030'], 'M18 200V34L50 52 78 16 110 4 142 16 170 52 202 34V200Z'],
  2: ['ice', ['#3F86F0', '#1C2F8F'], 'M24 200 8 44Q50 56 66 26 92 24 110 4 128 24 154 26 170 56 212 44L196 200Z'],
};

// A chair at the side of the table is turned towards it.
const leanings = { north: 0, south: 0, west: -3, east: 3 };

function chair([metal, cushion, back], leaning) {
  const arm = (x) => box(x, 138, 30, 70, 'url(#frame)', `rx="14" ${ink}`);
  return picture(220, 220, shade('frame', metals[metal]) + shade('cushion', cushion) +
    `<g transform="rotate(${-leaning} 110 150)"><path d="${back}" fill="url(#frame)" ${ink}/>` +
    `<path d="${back}" fill="url(#cushion)" transform="translate(110 130) scale(.85) translate(-110 -130)"/>${arm(8)}${arm(182)}</g>`);
}

const frames = {
  Default: ['stone', () => ''],
  1: ['gold', () => ringOf(18, 90, (x, y, turn) => `<ellipse cx="${x}" cy="${y}" rx="8" ry="16" transform="rotate(${turn + 40} ${x} ${y})" fill="url(#band)" stroke="#2A0F5C" stroke-width="3"/>`)],
  2: ['ember', () => ringOf(12, 92, (x, y, turn) => `<path d="M-13 8Q-12 -6 0 -17 12 -6 13 8Z" transform="translate(${x} ${y}) rotate(${turn})" fill="#FFD34E" stroke="#2A0F5C" stroke-width="3"/>`)],
};

const frame = ([metal, ornament]) => picture(220, 220, shade('band', metals[metal]) + ornament() +
  circle(110, 110, 78, 'none', 'stroke="#2A0F5C" stroke-width="19"') + circle(110, 110, 78, 'none', 'stroke="url(#band)" stroke-width="12"'));

// [stone, outline, emblem]; the niche at 60,62 is left for the player's picture.
const graves = {
  Default: ['stone', 'M18 128V58Q18 12 60 12T102 58V128Z', 'skull'],
  1: ['gold', 'M20 128V40L60 6 100 40V128Z', 'crown'],
  2: ['ice', 'M22 128 12 44 36 10H84L108 44 98 128Z', 'rose'],
};

const grave = ([stone, outline, emblem], icon) => picture(120, 140, shade('stone', metals[stone]) +
  `<path d="${outline}" fill="url(#stone)" ${ink}/>` + circle(60, 62, 29, '#2A0F5C') + box(6, 118, 108, 18, 'url(#stone)', `rx="8" ${ink}`) +
  embed(icon(emblem), 'emblem', 38, 90, 44));

const speakers = { Default: 'microphone', 1: 'megaphone', 2: 'studio-microphone' };
const tableItems = ['teacup-without-handle', 'candle', 'potted-plant', 'amphora', 'crystal-ball', 'trophy'];

// What a seat shows when it is chosen, by the ability that chooses.
const selectors = {
  Default: 'bullseye', Doctor: 'syringe', GameMaster: 'crown', Martyr: 'magnifying-glass-tilted-right', Negotiator: 'handshake',
  DezazShot: 'water-pistol', TricksterLock: 'locked', SixthSense: 'eye', Wizard: 'crystal-ball', Priest: 'prayer-beads',
};

const glowingRing = () => picture(220, 220, '<filter id="soft"><feGaussianBlur stdDeviation="5"/></filter>' +
  circle(110, 110, 91, 'none', 'stroke="#fff" stroke-width="16" filter="url(#soft)"') + circle(110, 110, 89, 'none', 'stroke="#fff" stroke-width="9"'));

function addMarks(shelf, icon) {
  const ring = shelf.sprite('seats/ring', glowingRing());
  for (const [name, color] of Object.entries({ White: '#FFFFFF', Green: '#7DFFB0', Yellow: '#FFD34E' })) {
    shelf.skeleton(`highlights/${name}`, ringSkeleton(ring, color));
  }
  for (const [name, emblem] of Object.entries(selectors)) {
    shelf.skeleton(`selectors/${name}`, ringSkeleton(ring, '#FF4D6A', shelf.sprite(`selectors/${name}`, icon(emblem))));
  }
  const mark = (name, emblem, animations) => shelf.skeleton(`seats/${name}`, markSkeleton(shelf.sprite(`seats/${name}`, icon(emblem)), animations));
  mark('ghost', 'ghost', { idle: motions.drift });
  mark('crow', 'black-bird', { stand: motions.rock, fly: motions.bounce });
  mark('hammer', 'hammer', { strike: motions.strike });
  mark('handshake', 'handshake', { shake: motions.beat });
  shelf.skeleton('seats/wings', wingSkeleton(shelf.sprite('seats/wing', icon('wing'))));
}

export function addFurniture(shelf, icon) {
  for (const [id, design] of Object.entries(chairs)) {
    for (const [side, leaning] of Object.entries(leanings)) shelf.sprite(`chairs/${id}_${side}`, chair(design, leaning));
  }
  for (const [id, design] of Object.entries(frames)) shelf.sprite(`frames/${id}`, frame(design));
  for (const [id, design] of Object.entries(graves)) shelf.sprite(`graves/${id}`, grave(design, icon));
  for (const [id, name] of Object.entries(speakers)) shelf.sprite(`speakers/${id}`, icon(name));
  tableItems.forEach((name, index) => shelf.sprite(`tableitems/${index + 1}`, icon(name)));
  addMarks(shelf, icon);
}
