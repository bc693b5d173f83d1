import { textJob } from './cache.mjs';

const section = (title, text) => `${title}\n${'='.repeat(title.length)}\n\n${text.trim()}\n`;

function iconSetCredit(packages, set) {
  const { name, author, license } = packages.json(`@iconify-json/${set}/info.json`);
  return section(`Icons: ${name}`, `By ${author.name}, under ${license.title} (${license.url}).`);
}

export function creditsJobs(packages) {
  const sections = [
    section('Characters: Toon Head', packages.text('@dicebear/toon-head/LICENSE')),
    iconSetCredit(packages, 'noto'),
    iconSetCredit(packages, 'material-symbols'),
    section('Font: Vazirmatn', packages.text('vazirmatn/OFL.txt')),
    section('Font: Lalezar', packages.text('@fontsource/lalezar/LICENSE')),
    section('Fonts: Noto', 'Copyright The Noto Project Authors, under the SIL Open Font License 1.1 printed above.'),
  ];
  return [textJob('CREDITS', sections.join('\n'))];
}
