import { readSource } from '../pipeline/cache.mjs';
import { picture } from './svg.mjs';

// The stroke gives thin glyphs the weight of the title font.
const whiteAndBold = (body) => `<g color="#fff" stroke="#fff" stroke-width=".8" stroke-linejoin="round">${body}</g>`;

const sets = {
  color: { package: 'noto', size: 160, finish: (body) => body },
  glyph: { package: 'material-symbols', size: 96, finish: whiteAndBold },
};

export function iconPicture(packages, kind, name, size) {
  const set = sets[kind];
  if (!set) throw new Error(`icons.txt: "${kind}" is neither color nor glyph`);
  set.data ??= packages.json(`@iconify-json/${set.package}/icons.json`);
  const { icons, aliases, width, height } = set.data;
  const icon = icons[name] ?? icons[aliases[name]?.parent];
  if (!icon) {
    const words = name.split('-').filter((word) => word.length > 2 && word !== 'rounded');
    const similar = Object.keys(icons).filter((other) => words.some((word) => other.includes(word)));
    throw new Error(`there is no ${kind} icon "${name}". Similar: ${similar.slice(0, 30).join(' ')}`);
  }
  const side = Number(size ?? set.size);
  return picture(side, side, set.finish(icon.body), `0 0 ${icon.width ?? width} ${icon.height ?? height}`);
}

export function icons(packages) {
  const rows = readSource('icons.txt').split('\n').filter((line) => /^[^#\s]/.test(line)).map((line) => line.trim().split(/\s+/));
  // Two branches may add the very same line.
  const distinctRows = new Map(rows.map((row) => [row.join(' '), row])).values();
  return [...distinctRows].map(([sprite, kind, name, size]) => [sprite, iconPicture(packages, kind, name, size)]);
}
